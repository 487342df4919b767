#include "game/battle/spells/item_effect.h"

#include <algorithm>
#include <iterator>

#include "game/battle/attacks/attack_info.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/skills/spirit_heal.h"
#include "game/core/expo_value.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/ui/resources_ex.h"

// --- What each spell does to a unit

static void heal(cHero& unit, const cItemEffect& spell) {
    int amount = int(spell.value("instant_heal"));
    amount += unit.getMaxHealth() * int(spell.value("instant_heal_percent")) / 100;
    unit.recoverHealth(float(amount), true, nullptr);
    constexpr const char* kLight = "armies/army_cat_healer_instant_heal.csb";
    unit.addChild(battle().createEffect({}, kLight, 0.375f));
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

namespace {
constexpr int kAtOnce = 0, kAtEnd = -1;
enum Reached { FRIENDS, ENEMIES, ALL_ENEMIES };  // those around the point, or all there are
enum class Aim { ANYWHERE, FRONT, WEAKEST };
}

struct cItemEffect::Kind {
    const char* item;
    const char *ground, *air;  // layouts; null for none
    int frame;                 // of the last of them, at which it strikes
    void (*strike)(cHero&, const cItemEffect&);
    Reached reached;
    Aim aim = Aim::ANYWHERE;  // of the arena's opponent
    const char* sound = nullptr;
};
const cItemEffect::Kind cItemEffect::kKinds[]{
    {"item_heal", "item/heal_spell.csb", nullptr, kAtOnce, heal, FRIENDS, Aim::WEAKEST, "sounds/heal.mp3"},
    {"item_heal_regen", "item/heal_spell.csb", nullptr, kAtOnce, healOverTime, FRIENDS, Aim::WEAKEST,
     "sounds/heal.mp3"},
    {"item_frozen", "item/freeze_spell_land.csb", "item/freeze_spell.csb", kAtEnd, freeze, ENEMIES,
     Aim::FRONT, "sounds/freeze.mp3"},
    {"item_big_cat", "item/bigcat_spell_land.csb", "item/bigcat_spell.csb", 15, crush, ENEMIES, Aim::FRONT,
     "sounds/zeb_sfx_orc_bomber_explosion.mp3"},
    {"item_frozen_all", "item/blizzard_spell_land.csb", "item/blizzard_spell.csb", 40, freeze, ALL_ENEMIES,
     Aim::ANYWHERE, "sounds/freeze.mp3"},
};

// --- On the field

const cItemEffect::Kind* cItemEffect::findKind(const std::string& itemId) {
    auto kind =
        std::find_if(std::begin(kKinds), std::end(kKinds), [&](auto& known) { return itemId == known.item; });
    return kind == std::end(kKinds) ? nullptr : kind;
}

cItemEffect* cItemEffect::create(const std::string& itemId, const ulo::Json& attr, int level, int team) {
    const Kind* kind = findKind(itemId);
    if (!kind) return nullptr;
    auto* spell = make<cItemEffect>();
    spell->_kind = kind;
    spell->_attr = &attr;
    spell->_level = level;
    spell->_team = team;
    spell->_area.setSize(attr.toString("range_aoe"));
    return spell;
}

const cHero* cItemEffect::findMeant(const std::string& itemId, Vec2 point) {
    const Kind* kind = findKind(itemId);
    if (!kind || kind->reached != ENEMIES) return nullptr;
    return battle().getTeam(1).findTouched(
        point, [](const cHero& unit) { return unit.isAvailable() && !unit.isImportal(); });
}

// Heals who needs it most, and strikes at the front.
Vec2 cItemEffect::chooseTarget() const {
    if (_kind->aim == Aim::ANYWHERE) return battle().getPosRandom();
    bool isHeal = _kind->aim == Aim::WEAKEST;
    const cTeam& team = battle().getTeam(isHeal ? _team : 1 - _team);
    const cHero* target = isHeal ? team.getHeroWeakest() : team.getHeroFront();
    if (!target) target = team.getCastle();
    return target ? target->getCenterPos() : battle().getPosRandom();
}

float cItemEffect::value(const char* attr) const {
    return cExpoValue(_attr->toString(attr)).getValue(_level);
}

// Cold light over the whole screen.
static void coverScreen(cGameView& view) {
    auto* light = layouts().createWithURL("item/global_effect_freeze.csb");
    cUtils::expandBackground(light->owner()->find("freeze_global"));
    view.getNodeUI()->addChild(light->owner());
    light->setPosition(view.getNodeUI()->toNode(cUtils::getCenterPos()));
    light->setAutoRemoved(0);
}

void cItemEffect::startPos(Vec2 point) {
    cGameView& view = battle();
    if (_kind->reached == ALL_ENEMIES) {
        point = view.getPosCenterMap();
        coverScreen(view);
    }
    _area.setPos(point);
    _pictures.emplace_back(view.addEffectForeground(point, _kind->ground, 0.5f));
    if (_kind->air) _pictures.emplace_back(view.addEffect(point, _kind->air, 0.5f));
    setSpeedUp(view.isPause() ? 0 : view.getGameSpeed());

    if (_kind->frame == kAtOnce) return strike();
    cNodeAction* picture = _pictures.back();
    int frame = _kind->frame == kAtEnd ? picture->getEndFrame("show") : _kind->frame;
    picture->addFrameEndCallFunc(frame, "strike", [self = Weak(this)] {
        if (Ref<cItemEffect> spell = self.get()) spell->strike();  // it may end the battle
    });
}

void cItemEffect::setSpeedUp(float factor) {
    for (auto& picture : _pictures)
        if (picture) picture->setSpeedUp(factor);
}

void cItemEffect::update(float) {
    std::erase_if(_pictures, [](auto& picture) { return !picture; });
    if (_pictures.empty()) removeFromParent();
}

void cItemEffect::strike() {
    if (_kind->sound) cSound::playSFX(_kind->sound);
    bool helps = _kind->reached == FRIENDS, isEverywhere = _kind->reached == ALL_ENEMIES;
    battle().getTeam(helps ? _team : 1 - _team).forEachHero([&](cHero& unit) {
        if (!unit.isAvailable() || !(isEverywhere || unit.isInRangeAOE(_area))) return;
        bool isSpared = helps ? unit.isSkillDisable("healing") : unit.isImportal();
        if (!isSpared) _kind->strike(unit, *this);
    });
}
