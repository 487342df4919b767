#include "game/ui/node_action.h"

#include "tests/game/ui/given_layout.h"

struct NodeAction : LayoutStage {
    cNodeAction* action = addFigure();
    Ref<Node> node = action->owner();
};

TEST_F(NodeAction, PlaysOnceThenLoops) {
    action->playActionContinue("show", "idle");
    ticks(5);
    EXPECT_TRUE(action->isPlaying("show"));
    EXPECT_FALSE(action->isPlaying("idle"));
    ticks(30);
    EXPECT_TRUE(action->isPlaying("idle"));

    action->playActionNoLoop("show", note("end"));
    ticks(20);
    EXPECT_EQ(action->getCurAnimName(), "show");
    EXPECT_FALSE(action->isPlaying("show"));
    action->playActionNoLoop("lost", note("at once"));
    EXPECT_EQ(log, "end at once ");

    action->setIsEnable(false);
    action->playActionNoLoop("lost", note("never"));
    action->setAutoHideAnim("lost");
    EXPECT_EQ(log, "end at once ");
    EXPECT_TRUE(action->isVisible());
}

TEST_F(NodeAction, HidesItsNodeAndCallsBackOnce) {
    action->_hideCallback = note("hidden");
    action->setAutoHideAnim("lost");
    EXPECT_FALSE(action->isVisible());
    action->setAutoHide(0);
    EXPECT_TRUE(action->isVisible());
    ticks(35);
    EXPECT_FALSE(action->isVisible());
    EXPECT_EQ(log, "hidden ");
}

TEST_F(NodeAction, RemovesItsNodeAfterACallbackThatWasSetLater) {
    for (auto* name : {"show", "lost"}) {
        cNodeAction* effect = addFigure();
        Weak<Node> gone = effect->owner();
        effect->setVisible(false);
        effect->setAutoRemoved(name);
        EXPECT_TRUE(effect->isVisible());
        effect->_removeCallback = note(name);
        ticks(13);
        EXPECT_FALSE(gone) << name;
    }
    action->setAutoRemoved(20);
    ticks(12);
    EXPECT_FALSE(node->parent());
    EXPECT_EQ(log, "show lost ");
}

TEST_F(NodeAction, RepeatsFromAFrameAndTellsOfOneOnTheWay) {
    action->gotoFrameAndPlay(25, 28, note("hit"));
    ticks(12);
    EXPECT_EQ(log, "hit hit ");
    action->setFrameEventCallFunc([this](auto& event) { log += event.name + "! "; });
    action->playActionNoLoop("show");
    ticks(12);
    EXPECT_EQ(log, "hit hit hit! ");
    action->playRandomFrame(10, 10, true);
    EXPECT_EQ(action->timeline()->frame(), 10);
}

TEST_F(NodeAction, LeavesAPlayingNodeAloneAndItsOwnWhenTakenOff) {
    action->playActionLoop("idle");
    cNodeAction::playEffect(node, "figure.csb", "show");
    EXPECT_TRUE(action->isPlaying("idle"));
    action->setAutoRemoved("show");
    node->removeComponent(action);
    ticks(30);
    EXPECT_EQ(node->parent(), scene());
    cNodeAction::playEffect(node, "figure.csb", "idle");
    EXPECT_TRUE(node->component<cNodeAction>(cNodeAction::COMPONENT_NAME)->isPlaying("idle"));
}
