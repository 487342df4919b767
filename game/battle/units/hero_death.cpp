#include <algorithm>

#include "game/battle/attacks/attack.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/asked_skills.h"
#include "game/battle/skills/spirit_heal.h"
#include "game/battle/tutorial_task.h"
#include "game/rules/army/army_data.h"
#include "game/ui/colours.h"
#include "game/ui/figures/character_obj.h"

void cHero::playDie() {
    if (!_stateMachine || !_isAvailable) return;
    if (getTeam() == 1) battle().checkDoneTask(TASK_ENEMY_DIES);
    if (auto* spell = component<cSpiritHeal>(cSpiritHeal::COMPONENT_NAME)) spell->end();
    if (getCurStateName() == STATE_REVIVE) return;  // it lies there already
    if (!canRevive()) {
        setPriorityState(STATE_DIE);
        return;
    }
    _stateMachine->removePriorityState(false);  // else its next plan would come in place of the revival
    auto* revival = getSkill("skill_golem_revive");
    revival->setValue(revival->getValue() + 1);
    setStateBehavior(STATE_REVIVE);
}

bool cHero::canRevive() const {
    auto* revival = getSkill("skill_golem_revive");
    return revival && revival->getValue() < std::max(int(revival->getValue("num_revive")), 1);
}

// --- Who rises in its place

static cHero* addSuccessor(const cHero& dead, const std::string& army, float offset) {
    if (battle().isEndGame()) return nullptr;
    cHeroInfo info(army, dead.getTeam(), dead.getStar());
    info.level = dead.getInfo().level;
    cHero* successor = battle().getHeroFactory().addHero(info);
    if (successor) successor->setPosHero(dead.position() + Vec2{offset, 0});
    return successor;
}

cHero* cHero::setReborn() {
    if (_stats.dieToRebornArmy.empty()) return nullptr;
    cHero* reborn = addSuccessor(*this, _stats.dieToRebornArmy, 0);
    if (!reborn) return nullptr;
    std::string state = reborn->getArmyData()->getDefaultStateToDo();
    if (getTeam() == 0)
        reborn->setStateBehavior(STATE_IDLE);
    else if (!state.empty())
        reborn->setStateBehavior(state);
    if (state != STATE_ATK_CASTLE) reborn->findHeroTarget();
    return reborn;
}

static void addBorn(const cHero& dead) {
    const ulo::Json& born = dead.getArmyData()->getData().at("die_to_born");
    std::string army = born.toString("army_id");
    if (army.empty()) return;
    for (int i = 0; i < born.toInt("num"); ++i)
        addSuccessor(dead, army, born.at("pos_born_x").at(i).toFloat());
}

// --- Its end

void cHero::setDie() {
    if (_isDestroy) return;
    if (cCharacterObj* rig = getAnim()) {
        rig->getEyes()->setIsEnable(true);
        rig->getEyes()->playActionNoLoop("die");
    }
    setReborn();
    addBorn(*this);
    destroy();
}

void cHero::destroy() {
    if (_isDestroy) return;
    setVisible(false);
    _isAvailable = false;
    _isDestroy = true;
    for (size_t i = 0; i < _skills.size(); ++i) _skills[i]->endSkill();
    freeMarkerPoint();  // the arena's opponent shares them
    if (cCharacterObj* rig = getAnim()) rig->stop(0);
    battle().loseHero(*this);
    if (_stateMachine) _stateMachine->removePriorityState(true);
}

void cHero::descreaseArmy() {
    if (getTeam() != 0 || isSubState(SUB_ON_SLOT) || isSubState(SUB_CASTLE_SPIRIT)) return;
    battle().freePlace();
}

void cHero::killSelf() {
    if (cAttack* blast = createAttack(nullptr, getDamage())) blast->setPosition(position());
}

// --- Used again

void cHero::reset() {
    for (int slot = 0; slot < int(_links.size()); ++slot) setLinkConnect(slot, nullptr);
    _subStates.reset();
    setVisible(true);
    _isAvailable = true;
    _isDestroy = false;
    setFocus(false, false);
    setColorMask(colours::kNothing);
    setSpeedUpDefault(1);
    if (cCharacterObj* rig = getAnim()) {
        rig->setVisible(true);
        rig->setOpacity(255);
        rig->setIsEnable(true);
        rig->loadSkinStar(getStar());
    }
    loadStats();
    resetTopBar();
    for (size_t i = 0; i < _skills.size(); ++i) {
        _skills[i]->endSkill();
        _skills[i]->reset();
    }
    if (auto* spell = component<cSpiritHeal>(cSpiritHeal::COMPONENT_NAME)) spell->reset();
    if (_stateMachine) _stateMachine->removePriorityState(false);
    playStateDefault();
}
