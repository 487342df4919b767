#include "game/battle/skills/helper_casts.h"

#include <algorithm>

#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/behavior_get_summon.h"
#include "game/battle/behaviours/simple_moves.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/field/path_node.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/auras.h"
#include "game/battle/skills/cast.h"
#include "game/battle/units/totem.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/resources_ex.h"

// --- Warriors

void cHeroSkillSummon::onLoaded() {
    _countDown.onComplete = [this] {
        if (playCast(*hero(), "summon", [this] { callWarriors(); })) activeSkill();
    };
}

static std::string drawWarrior(const ulo::Json& list) {
    std::vector<std::string> ids;
    std::vector<int> weights;
    for (const ulo::Json& entry : list) {
        auto parts = cUtils::split(entry.toString(), ":");
        ids.push_back(parts[0]);
        weights.push_back(parts.size() > 1 ? cUtils::toInt(parts[1], -1) : -1);
    }
    return ids.empty() ? "" : ids[size_t(cUtils::getRandomIdx(weights))];
}

void cHeroSkillSummon::callWarriors() {
    for (int i = 0; i < getJsonAttrData().toInt("num_summon"); ++i) {
        std::string id = drawWarrior(getJsonAttrData().at("spawn_list"));
        cHero* warrior = id.empty() ? nullptr : battle().getHeroFactory().addHero({id, hero()->getTeam()});
        if (!warrior) return;
        hero()->isTurnRight() ? warrior->turnRight() : warrior->turnLeft();
        Vec2 place = findPlace();
        warrior->setPosHero(place);
        if (auto* rise = warrior->setPriorityState<cBehaviorGetSummon>(STATE_GET_SUMMON))
            rise->playAnim(id, 0.5f + float(Random::next() % 2) + 0.2f * float(i));
        if (auto* walk = warrior->getStateMachine()->getState<cBehaviorMoveToAppear>(STATE_MOVE_TO_APPEAR))
            walk->moveTo(place);  // it is where it has to be
    }
}

Vec2 cHeroSkillSummon::findPlace() const {
    int nearest = int(hero()->getRadius());
    float distance = float(Random::between(nearest, int(getValue("range"))));
    float angle = float(Random::between(0, 360));
    return battle().moveInside(hero()->position() + turned({distance, 0}, angle));
}

// --- Totems

void cSkillCallTotem::onLoaded() {
    _countDown.onComplete = [this] { cast(*this, "skill", [this] { plant(); }); };
}

Vec2 cSkillCallTotem::findPlace() const {
    constexpr float kBeforeCastle = 100;
    cHero* friendly = battle().getHeroFactory().getRandomHero(hero()->getTeam());
    bool isOfArmy = friendly && !friendly->isHeartObj();
    cRangeAOE around(getValueStr("radius_random"));
    around.setPos(isOfArmy ? friendly->position()
                           : hero()->getRanomPosAround(int(hero()->getStats().rangeAttack)));
    Vec2 place = around.getRandomPos();
    return battle().checkOutSide({std::max(place.x, kBeforeCastle), place.y});
}

// It is a unit without an army, and nobody's target.
void cSkillCallTotem::plant() {
    auto* unit = make<cHero>();
    unit->setHeroInfo({"-1", hero()->getTeam()});
    unit->setPosHero(findPlace());
    auto* totem = make<cTotem>(getValue("effect_time"));
    unit->addComponent(totem);
    int type = Random::next() % cTotem::TYPES;
    totem->setType(type);
    hero()->friends().addObject(unit);

    std::string size = getValueStr("radius_aoe");
    if (type == cTotem::HEAL) {
        auto* aura = make<cSkillAuraRecoverHP>();
        unit->addComponent(aura);
        return aura->loadData(size, int(getValue("aura_health")));
    }
    bool isAttack = type == cTotem::ATTACK;
    cSkillAura* aura = isAttack ? static_cast<cSkillAura*>(make<cSkillAuraDmg>()) : make<cSkillAuraAtkSpd>();
    unit->addComponent(aura);
    aura->loadData(size, int(getValue(isAttack ? "aura_dmg" : "aura_spd")));
}

// --- The beam

void cSkillSpiritHealLink::onLoaded() {
    _countDown.onComplete = [this] { playSkill(); };
}

void cSkillSpiritHealLink::playSkill() {
    cHero* wounded = battle().getHeroFactory().findTeamToBuff(hero());
    auto* link = wounded ? enterCast<cBehaviorAction>(*hero(), STATE_SKILL) : nullptr;
    if (!link) return;
    link->exitCallback = [this] { endLink(); };
    _target = wounded;
    _isLinked = _countDown.isPaused = true;
    _linkTimer = _tickTimer = 0;
    _healPerTick = getValue("healing_percent") * float(wounded->getMaxHealth()) / 100;

    cCharacterObj* rig = hero()->getAnim();
    rig->addFrameEndCallFunc(rig->getAction("link_active").getFrameCallBack(0), "link_on",
                             [this] { addBeam(); });
    rig->playAction("link_active", [rig] { rig->playAction("link_on"); });
}

void cSkillSpiritHealLink::addBeam() {
    if (!_isLinked || _beam) return;
    hero()->getAnim()->getAction("link_active").playSound();
    _beam = layouts().createWithURL("armies/defence_cat_spirit_heal_beam.csb");
    _beam->setScale(0.5f);
    _beam->playActionLoop("idle");
    battle().addToEffectView(_beam->owner());
    aimBeam();
}

void cSkillSpiritHealLink::aimBeam() {
    Node* marker = hero()->getMarker("link_marker");
    Vec2 from = marker ? battle().convertToGameSpace(marker->worldPosition()) : hero()->getPosWeapon();
    _beam->setPosition(from);
    _beam->setRotation(turnTowards(_target->getCenterPos() - from));
}

void cSkillSpiritHealLink::update(float dt) {
    cHeroSkill::update(dt);
    if (!_isLinked) return;
    if (!_target || !_target->isAvailable() || _linkTimer >= getValue("duration"))
        return hero()->getStateMachine()->removePriorityState(false);
    standBeside(*_target);
    if (_tickTimer > 1) {
        _target->recoverHealth(_healPerTick, true, nullptr);
        _tickTimer = 0;
    }
    if (_beam) aimBeam();
    _tickTimer += dt;
    _linkTimer += dt;
}

void cSkillSpiritHealLink::standBeside(const cHero& friendly) {
    constexpr float kAway = 120;
    if (hero()->isSubState(cHero::SUB_ON_SLOT)) return;  // from there it reaches everybody
    bool isPlayers = hero()->getTeam() != 1;
    isPlayers ? hero()->turnRight() : hero()->turnLeft();
    hero()->setPosHero(battle().moveInside(friendly.position() + Vec2{isPlayers ? -kAway : kAway, 0}));
}

void cSkillSpiritHealLink::endLink() {
    _isLinked = false;
    _target = nullptr;
    if (_beam) _beam->owner()->removeFromParent();
    endSkill();
}
