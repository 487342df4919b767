#include "game/battle/skills/spirit_heal.h"

#include "game/battle/units/hero.h"
#include "game/ui/needed_part.h"
#include "game/ui/resources_ex.h"

void cSpiritHeal::onAdd() {
    _render = layouts().createWithURL("item/heal_spell_regen.csb");
    _render->setScale(0.5f);
    owner()->addChild(_render->owner(), -1);
    _spirit = cNodeAction::create("item/heal_spell_regen_spirit.csb");
    neededPart(_render->owner(), "root/spirit")->addComponent(_spirit);
}

void cSpiritHeal::recoverHP(int amount, float seconds) {
    _amount = amount;
    _timeLeft = seconds;
    _render->setVisible(true);
    _render->playActionContinue("appear", "idle");
    heal();
}

void cSpiritHeal::heal() {
    _sinceHeal = 0;
    _spirit->playActionContinue("buff", "idle");
    static_cast<cHero*>(owner())->recoverHealth(float(_amount), true, nullptr);
}

void cSpiritHeal::update(float dt) {
    if (_timeLeft <= 0) return;
    _timeLeft -= dt;
    _sinceHeal += dt;
    if (_sinceHeal >= 1) heal();
    if (_timeLeft <= 0) end();
}

void cSpiritHeal::end() {
    _timeLeft = 0;
    if (_render->isVisible()) _render->setAutoHideAnim("disappear");
}

void cSpiritHeal::reset() {
    _timeLeft = 0;
    _render->setVisible(false);
}
