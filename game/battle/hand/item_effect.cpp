#include "game/battle/hand/item_effect.h"

#include <algorithm>
#include <iterator>

#include "game/battle/skills/control_statuses.h"
#include "game/battle/units/attack_info.h"
#include "game/battle/units/spirit_heal.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/team.h"
#include "game/core/expo_value.h"
#include "game/core/sound.h"
#include "game/ui/node_action.h"

// --- What each spell does to a unit

static void heal(cHero& unit, const cItemEffect& spell) {
    int amount = int(spell.value("instant_heal"));
    amount += unit.getMaxHealth() * int(spell.value("instant_heal_percent")) / 100;
    unit.recoverHealth(float(amount), true, nullptr);
}

static void healOverTime(cHero& unit, const cItemEffect& spell) {
    unit.obtain<cSpiritHeal>()->recoverHP(int(spell.value("heal_seconds")), spell.value("time_avail"));
}

static void freeze(cHero& unit, const cItemEffect& spell) {
    auto* ice = dynamic_cast<cGetFreeze*>(unit.getHeroEffect(cGetFreeze::EFFECT_NAME));
    if (!ice) {
        ice = make<cGetFreeze>();
        ice->setName(cGetFreeze::EFFECT_NAME);
        unit.addHeroEffect(ice);
    }
    ice->setTimeEffect(spell.value("time_freeze"));
}

static void crush(cHero& unit, const cItemEffect& spell) {
    unit.getHitPureDamage({int(spell.value("damage")), nullptr}, true, false);
}

struct cItemEffect::Kind {
    const char* item;
    const char *ground, *air;  // layouts; null for none
    float moment;              // seconds until it strikes
    void (*strike)(cHero&, const cItemEffect&);
    bool isForFriends = false, isEverywhere = false;
    const char* sound = nullptr;
};
const cItemEffect::Kind cItemEffect::kKinds[]{
    {"item_heal", "item/heal_spell.csb", nullptr, 0, heal, true},
    {"item_heal_regen", "item/heal_spell.csb", nullptr, 0, healOverTime, true},
    {"item_frozen", "item/freeze_spell_land.csb", "item/freeze_spell.csb", 0.6f, freeze},
    {"item_big_cat", "item/bigcat_spell_land.csb", "item/bigcat_spell.csb", 0.25f, crush, false, false,
     "sounds/zeb_sfx_orc_bomber_explosion.mp3"},
    {"item_frozen_all", "item/blizzard_spell_land.csb", "item/blizzard_spell.csb", 0.67f, freeze, false,
     true},
};

// --- On the field

cItemEffect* cItemEffect::create(const std::string& itemId, const ulo::Json& attr, int level, int team) {
    auto kind =
        std::find_if(std::begin(kKinds), std::end(kKinds), [&](auto& known) { return itemId == known.item; });
    if (kind == std::end(kKinds)) return nullptr;
    auto* spell = make<cItemEffect>();
    spell->_kind = kind;
    spell->_attr = &attr;
    spell->_level = level;
    spell->_team = team;
    spell->_area.setSize(attr.toString("range_aoe"));
    return spell;
}

float cItemEffect::value(const char* attr) const {
    return cExpoValue(_attr->toString(attr)).getValue(_level);
}

void cItemEffect::start(Vec2 point) {
    cGameView& view = *cGameView::_gameViewInstance;
    if (_kind->isEverywhere) point = view.getPosCenterMap();
    _area.setPos(point);
    if (_kind->ground) _pictures.emplace_back(view.addEffectForeground(point, _kind->ground, 0.5f));
    if (_kind->air) _pictures.emplace_back(view.addEffect(point, _kind->air, 0.5f));
    setSpeedUp(view.getGameSpeed());
}

void cItemEffect::setSpeedUp(float factor) {
    for (auto& picture : _pictures)
        if (picture) picture->setSpeedUp(factor);
}

void cItemEffect::update(float dt) {
    _elapsed += dt;
    if (!_hasStruck && _elapsed >= _kind->moment) strike();
    std::erase_if(_pictures, [](auto& picture) { return !picture; });
    if (_hasStruck && _pictures.empty()) removeFromParent();
}

void cItemEffect::strike() {
    _hasStruck = true;
    if (_kind->sound) cSound::playSFX(_kind->sound);
    int target = _kind->isForFriends ? _team : 1 - _team;
    cGameView::_gameViewInstance->getTeam(target).forEachHero([this](cHero& unit) {
        if (!unit.isAvailable() || !(_kind->isEverywhere || unit.isInRangeAOE(_area))) return;
        bool isSpared = _kind->isForFriends ? unit.isSkillDisable("healing") : unit.isImportal();
        if (!isSpared) _kind->strike(unit, *this);
    });
}
