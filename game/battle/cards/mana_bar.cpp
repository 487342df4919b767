#include "game/battle/cards/mana_bar.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/battle/field/layers.h"
#include "game/core/sound.h"
#include "game/rules/player/user_level.h"
#include "game/ui/resources_ex.h"

void cManaBar::onAdd() {
    auto* level = cSingleton<cUserLevel>::GetInstance();
    _regen = level->getManaRegen();
    _lblNumMana = owner()->find<Text>("lblNumMana");
    _lblMaxMana = owner()->find<Text>("lblMaxMana");
    _bar = owner()->find("bar");
    _mana = owner()->find("bar/mana");
    _recover = cNodeAction::create("nodes/mana_recover.csb");
    owner()->addComponent(_recover);
    setMaxMana(level->getManaMax());
}

void cManaBar::onUpdate(float dt) {
    if (!_isEnable || _curMana >= float(_maxMana)) return;
    setMana(_curMana + _regen * dt * _regenFactor);
    if (_curMana == float(_maxMana)) cSound::playSFX("sounds/upgrade.mp3");
}

void cManaBar::setMana(float mana) {
    _curMana = std::min(float(_maxMana), mana);
    updateManaBar();
}

void cManaBar::setMaxMana(int max) {
    _maxMana = max;
    if (_lblMaxMana) _lblMaxMana->setText(format("/%d", max));
    setMana(float(max));
}

void cManaBar::addCost(int cost) {
    showMoving();
    _curMana -= float(cost);
    updateManaBar();
}

void cManaBar::setBonusSkipTime(float seconds) {
    setMana(_curMana + _regen * seconds);
}

void cManaBar::addBonusMana(int amount) {
    if (_curMana < float(_maxMana)) setMana(_curMana + float(amount));
    auto* change = layouts().createWithURL("nodes/gameplay/mana_change.csb");
    change->setAutoRemoved(0);
    if (auto* label = change->owner()->find<Text>("lblNumMana")) label->setText(format("+%d", amount));
    owner()->addChild(change->owner(), kOverScreen);
}

// --- The gauge

void cManaBar::showMoving() {
    _recover->stop(0);
    _isFull = false;
}

// The window rises while its picture stays.
void cManaBar::updateManaBar() {
    constexpr int kHeight = 82, kBarWhenEmpty = -100, kManaWhenEmpty = 163;
    int shown = std::min(int(_curMana), _maxMana);
    if (_lblNumMana) _lblNumMana->setText(std::to_string(int(_curMana)));
    if (_isFull) return;
    int fill = _maxMana > 0 ? shown * kHeight / _maxMana : 0;
    if (_bar) _bar->setY(float(kBarWhenEmpty + fill));
    if (_mana) _mana->setY(float(kManaWhenEmpty - fill));
    _isFull = shown == _maxMana;
    if (_isFull) _recover->playActionLoop("full");
}
