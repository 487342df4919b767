#include "game/battle/skills/helper_casts.h"

#include <algorithm>
#include <cmath>

#include "game/battle/behaviours/behavior_get_summon.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/skills/auras.h"
#include "game/battle/skills/cast.h"
#include "game/battle/units/hero.h"
#include "game/battle/units/totem.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/hero_factory.h"
#include "game/battle/view/path_node.h"
#include "game/battle/view/team.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/ui/node_action.h"
#include "game/ui/resources_ex.h"

static cGameView& view() {
    return *cGameView::_gameViewInstance;
}

// --- Warriors

void cHeroSkillSummon::onLoaded() {
    _countDown.onComplete = [this] { cast(*this, "skill", [this] { callWarriors(); }); };
}

static std::string drawWarrior(const ulo::Json& list) {
    std::vector<std::string> ids;
    std::vector<int> weights;
    for (const ulo::Json& entry : list) {
        auto parts = cUtils::split(entry.toString(), ":");
        ids.push_back(parts[0]);
        weights.push_back(parts.size() > 1 ? cUtils::toInt(parts[1], 0) : 0);
    }
    return ids.empty() ? "" : ids[size_t(cUtils::getRandomIdx(weights))];
}

void cHeroSkillSummon::callWarriors() {
    int nearest = int(hero()->getRadius()), range = std::max(int(getValue("range")), nearest);
    for (int i = getJsonAttrData().toInt("num_summon"); i > 0; --i) {
        std::string id = drawWarrior(getJsonAttrData().at("spawn_list"));
        cHeroInfo info(id, hero()->getTeam());
        info.level = hero()->getInfo().level;
        cHero* warrior = id.empty() ? nullptr : view().getHeroFactory().addHero(info);
        if (!warrior) return;
        float distance = float(Random::between(nearest, range)),
              angle = float(Random::between(0, 360)) * 0.0174533f;
        Vec2 at = hero()->position() + Vec2{std::cos(angle), std::sin(angle)} * distance;
        warrior->setPosHero(view().checkOutSide(at));
        warrior->setSubState(cHero::SUB_APPEARING, false);
        if (auto* rise = warrior->setPriorityState<cBehaviorGetSummon>(STATE_GET_SUMMON))
            rise->playAnim(id, 0.5f + float(Random::between(0, 1)) + 0.2f * float(i));
    }
}

// --- Totems

void cSkillCallTotem::onLoaded() {
    _countDown.onComplete = [this] { cast(*this, "skill", [this] { plant(); }); };
}

Vec2 cSkillCallTotem::findPlace() const {
    constexpr float kBeforeCastle = 100;
    cHero* friendly = view().getHeroFactory().getRandomHero(hero()->getTeam());
    bool isOfArmy = friendly && !friendly->isHeartObj();
    cRangeAOE around(getValueStr("radius_random"));
    around.setPos(isOfArmy ? friendly->position()
                           : hero()->getRanomPosAround(int(hero()->getStats().rangeAttack)));
    Vec2 place = around.getRandomPos();
    return view().checkOutSide({std::max(place.x, kBeforeCastle), place.y});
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
    _countDown.onComplete = [this] { begin(); };
}

void cSkillSpiritHealLink::begin() {
    cHero* wounded = view().getHeroFactory().findTeamToBuff(hero());
    if (!wounded) return;
    cast(*this, "skill", [this, friendly = Weak(wounded)] {
        if (!friendly || !friendly->isAvailable()) return;
        _target = friendly;
        _linkLeft = getValue("duration");
        _sinceTick = 1;
        _beam =
            cSingleton<cResourcesEx>::GetInstance()->createWithURL("armies/defence_cat_spirit_heal_beam.csb");
        _beam->playActionLoop("idle");
        view().addToEffectView(_beam->owner());
        showBeam();
    });
}

void cSkillSpiritHealLink::update(float dt) {
    cHeroSkill::update(dt);
    if (_linkLeft <= 0) return;
    _linkLeft -= dt;
    if (_linkLeft <= 0 || !_target || !_target->isAvailable()) return cancelSkill();
    _countDown.elapsed = 0;
    showBeam();
    if ((_sinceTick += dt) < 1) return;
    _sinceTick -= 1;
    _target->recoverHealth(getValue("healing_percent") * float(_target->getMaxHealth()) / 100, true, hero());
}

void cSkillSpiritHealLink::showBeam() {
    Vec2 from = hero()->getPosWeapon(), to = _target->getCenterPos();
    _beam->setPosition(from);
    _beam->setRotation(turnTowards(to - from));
    constexpr float kLength = 200;  // of its layout
    _beam->setScaleX(from.distanceTo(to) / kLength);
}

void cSkillSpiritHealLink::cancelSkill() {
    _linkLeft = 0;
    if (_beam) _beam->owner()->removeFromParent();
}
