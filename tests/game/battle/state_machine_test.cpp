#include "game/battle/behaviours/state_machine.h"

#include "game/battle/behaviours/state_names.h"
#include "tests/game/battle/battle_run.h"

class StateMachine : public BattleRun {
protected:
    std::string running() const {
        auto* state = machine->getCurState();
        return state ? state->getStateName() : "";
    }

    Ref<cStateMachine> machine = place("Swordsman", 0, {200, 100})->getStateMachine();
};

TEST_F(StateMachine, KeepsItsBehavioursAndKnowsOnlyRunningOnes) {
    auto* attack = machine->setState(STATE_ATTACK);
    EXPECT_EQ(machine->setState(STATE_ATTACK), attack);
    EXPECT_EQ(machine->setState("unknown"), nullptr);
    EXPECT_EQ(running(), STATE_ATTACK);
    machine->setState(STATE_IDLE);
    EXPECT_EQ(machine->getState(STATE_ATTACK), nullptr);
    machine->owner()->removeFromParent();
    EXPECT_EQ(running(), "");
}

TEST_F(StateMachine, TakesUpTheLastStateThatWasAskedForDuringASkill) {
    machine->setState(STATE_MOVE_TO_ATTACK);
    machine->setPriorityState(STATE_SKILL);
    EXPECT_EQ(machine->setState(STATE_IDLE), nullptr);
    EXPECT_EQ(machine->setState(STATE_ATTACK), nullptr);
    EXPECT_EQ(running(), STATE_SKILL);
    machine->removePriorityState(false);
    EXPECT_EQ(running(), STATE_ATTACK);

    machine->setPriorityState(STATE_SKILL);
    machine->removePriorityState(false);
    EXPECT_EQ(running(), STATE_ATTACK) << "it goes on";
}

TEST_F(StateMachine, LetsNothingInterruptDeath) {
    machine->setState(STATE_ATTACK);
    machine->setPriorityState(STATE_DIE);
    EXPECT_EQ(machine->setPriorityState(STATE_SKILL), nullptr);
    machine->removePriorityState(false);
    EXPECT_EQ(running(), STATE_DIE);
    machine->removePriorityState(true);
    EXPECT_EQ(running(), STATE_ATTACK);
}
