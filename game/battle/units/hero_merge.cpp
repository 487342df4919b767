// Two units become one of the next star: in place, or as a unit of another army.
#include "game/battle/behaviours/behavior_attack.h"
#include "game/battle/behaviours/behavior_move_to_attack.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/field/layers.h"
#include "game/battle/field/list_marker_point.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/hero_skill.h"
#include "game/rules/army/data_balance.h"
#include "game/services/haptics.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/node_effects.h"
#include "game/ui/resources_ex.h"

bool cHero::isCanMerge() const {
    return _isAvailable && !isSubState(SUB_ON_SLOT) && !isHeartObj();
}

void cHero::levelUp() {
    ++_info.star;
    showGrade();
    if (_anim) _anim->loadSkinStar(getStar());
    loadStats();
}

cHero* cHero::transformHero(const std::string& armyId) {
    int exp = balance().getArmyUpgrade()->getExpUpgrade(getStar() + 1);
    const cCardGenerate& deck = battle().getDeck();
    bool isTraining = deck.isLearning(armyId) && !isSubState(SUB_ON_SLOT);
    if (isTraining) deck.addExp(armyId, exp);

    cHero* unit = this;
    if (armyId == getHeroID())
        levelUp();
    else
        unit = replaceBy(armyId);
    if (!unit) return this;
    if (isTraining) unit->showExpGain(exp);
    unit->playEffectMerge();
    if (unit != this) destroy();
    return unit;
}

cHero* cHero::replaceBy(const std::string& armyId) {
    cHeroInfo info(armyId, getTeam(), getStar() + 1);
    if (const cArmyData* army = armies().getArmy(armyId)) info.variant = army->getRandomVariant();
    cHero* unit = battle().getHeroFactory().addHeroTeam(info);
    if (!unit) return nullptr;
    unit->setPosHero(position());
    handOver(*unit);
    for (const cHeroSkill* skill : _skills)
        if (auto* same = unit->getSkill(skill->name()))
            same->_countDown.elapsed = float(int(skill->_countDown.elapsed));
    return unit;
}

template <class Behavior>
static void redirect(const cHero& attacker, cHero* from, cHero& to) {
    auto* state = dynamic_cast<Behavior*>(attacker.getCurState());
    if (state && state->getHeroTarget() == from) state->setHeroTarget(&to);
}

// What it was doing goes on, and who fought against it fights on.
void cHero::handOver(cHero& unit) {
    if (!isHealer() && !unit.isHealer()) {
        if (auto* move = dynamic_cast<cBehaviorMoveToAttack*>(getCurState())) {
            if (auto* next = unit.setStateBehavior<cBehaviorMoveToAttack>(STATE_MOVE_TO_ATTACK))
                next->cloneState(move);
        } else if (getCurStateName() == STATE_ATTACK) {
            if (auto* next = unit.setStateBehavior<cBehaviorAttack>(STATE_ATTACK))
                next->cloneState(static_cast<cBehaviorAttack*>(getCurState()));
        }
    }
    for (cHero* attacker : std::array(_links)) {  // who turns away leaves its place
        if (!attacker) continue;
        redirect<cBehaviorMoveToAttack>(*attacker, this, unit);
        redirect<cBehaviorAttack>(*attacker, this, unit);
    }
}

// --- On the castle

void cHero::addUpStar(int slot) {
    setSubState(SUB_ON_SLOT, true);
    freeMarkerPoint();
    _markerPoint = battle().getListMarkerPoint().getPosCastle(slot);
    setPosHeroWithTeam(_markerPoint.pos);
    if (auto* state = getCurState()) state->invoke(EVENT_CHECK_POS_MOVE, nullptr);
}

// --- What is seen of it

void cHero::showExpGain(int exp) {
    Node* label = cGameUtils::createEffectExpGain(exp);
    label->setY(30);
    addChild(label);
}

void cHero::playEffectMerge() {
    auto add = [this](const char* layout, float y, int z) {
        Node* effect = battle().createEffect({0, y}, layout, 0.5f);
        addChild(effect, z);
    };
    add("Effect/effect_reborn.csb", -10, kOverScreen);
    add("Effect/effect_reborn_0.csb", 0, -1);
    playEffectMergeVariant();
    runActionScale();
    cGameUtils::vibrate();
}

void cHero::playEffectMergeVariant() {
    if (getHeroVariant().empty()) return;
    auto* effect = layouts().createWithURL("armies/army_cat_elementalist_appear.csb");
    effect->setScale(0.375f);
    effect->addToParent(this);
    effect->setAutoRemoved(getHeroVariant());
}
