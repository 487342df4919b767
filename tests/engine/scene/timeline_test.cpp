#include "engine/scene/timeline.h"

#include "engine/layout/layout_reader.h"
#include "tests/engine/stage.h"

namespace {
const char* const kLayout = R"(<layout size="100 50">
  <node name="root"><node name="arm" at="5 5"/></node>
  <timeline frames="40">
    <range name="show" from="0" to="10"/><range name="idle" from="20" to="24"/><range name="still" from="30" to="30"/>
    <track path="root" property="position"><key at="0" value="0 0"/><key at="10" value="100 0"/><key at="30" value="7 7"/></track>
    <track path="root/arm" property="rotation"><key at="0" value="0"/><key at="10" value="90" ease="hold"/></track>
    <track path="gone" property="scale"><key at="0" value="1"/></track>
  </timeline>
</layout>)";

struct Timelines : Stage {
    LayoutFile file = readLayout("test.csb", kLayout);
    Node* node = nullptr;
    Ref<Timeline> timeline;
    std::string log;

    void SetUp() override {
        node = file.top->copy();
        scene()->addChild(node);
        timeline = makeRef<Timeline>(file.animation);
        timeline->attachTo(node);
    }
    Node* root() { return node->child("root"); }
    auto note(const std::string& word) {
        return [this, word] { log += word + " "; };
    }
};
}

TEST_F(Timelines, PlayARangeOnceAndTellItsEnd) {
    timeline->onEnd("show", note("end"));
    timeline->onFrame(0, "a", note("0"));
    timeline->onFrame(10, "a", note("10"));
    timeline->onFrame(-1, "a", note("never"));
    timeline->play("show", false);
    ticks(6);
    EXPECT_EQ(root()->position().x, 50);
    EXPECT_EQ(root()->child("arm")->rotation(), 0);
    ticks(5);
    EXPECT_EQ(root()->position().x, 100);
    EXPECT_EQ(root()->child("arm")->rotation(), 90);
    EXPECT_FALSE(timeline->isPlaying());
    ticks(10);
    EXPECT_EQ(log, "0 10 end ");
}

TEST_F(Timelines, OneTickMayCrossManyFramesAndMissesNone) {
    for (int frame : {1, 2, 4, 5}) timeline->onFrame(frame, "hit", note(std::to_string(frame)));
    timeline->onFrame(2, "sound", note("2s"));
    timeline->onEnd("show", note("end"));
    timeline->setSpeed(5);
    timeline->play("show", false);
    ticks(2);
    EXPECT_EQ(log, "1 2 2s 4 5 ");
    ticks(1);
    EXPECT_EQ(log, "1 2 2s 4 5 end ");
}

TEST_F(Timelines, LoopsPassEveryFrameEachTime) {
    timeline->onFrame(21, "step", note("step"));
    timeline->onEnd("idle", note("never"));
    timeline->play("idle", true);
    ticks(1 + 4 * 3);
    EXPECT_EQ(log, "step step step ");
    timeline->setSpeed(0);
    ticks(5);
    EXPECT_TRUE(timeline->isPlaying());
    EXPECT_EQ(log, "step step step ");
}

TEST_F(Timelines, ANewPlayDropsTheOldEndAndCallbacksMayPlayOn) {
    timeline->onEnd("show", note("never"));
    timeline->play("show", false);
    ticks(3);
    timeline->onEnd("idle", [this] {
        log += "idle ";
        if (log.size() < 12) timeline->play("idle", false);
    });
    timeline->play("idle", false);
    ticks(30);
    EXPECT_EQ(log, "idle idle idle ");

    timeline->onEnd("lost", note("at once"));
    timeline->play("lost", false);
    EXPECT_EQ(log, "idle idle idle at once ");
    timeline->play("lost", true);
    EXPECT_FALSE(timeline->isPlaying());
}

TEST_F(Timelines, ACallbackMayRemoveTheNode) {
    timeline->onFrame(3, "die", [this] { node->removeFromParent(); });
    timeline->onFrame(3, "later", note("later"));
    timeline->onEnd("show", note("end"));
    timeline->setSpeed(20);
    timeline->play("show", false);
    ticks(3);
    EXPECT_EQ(log, "");
    EXPECT_FALSE(timeline->isPlaying());
}

TEST_F(Timelines, RestOnAFrameAtOnceAndLeaveAloneWhatTheyMayNotTouch) {
    timeline->showFrame(10);
    EXPECT_EQ(root()->position().x, 100);
    root()->timelineMay.position = false;
    timeline->showFrame(0);
    EXPECT_EQ(root()->position().x, 100);
}

TEST_F(Timelines, StopAllActionsHaltsThemUntilTheNextPlay) {
    timeline->play("show", false);
    ticks(3);
    node->stopAllActions();
    ticks(20);
    EXPECT_EQ(root()->position().x, 20);
    timeline->play("show", false);
    ticks(20);
    EXPECT_EQ(root()->position().x, 100);
}

TEST_F(Timelines, EndOnceHoweverOftenTheyAreResumed) {
    timeline->onEnd("show", note("end"));
    timeline->onFrame(10, "halt", [this] { timeline->pause(); });
    timeline->play("show", false);
    ticks(20);
    EXPECT_EQ(log, "");
    for (int i = 0; i < 2; ++i) {
        timeline->resume();
        ticks(5);
        EXPECT_EQ(log, "end ");
    }
}

TEST_F(Timelines, OfOneFileMoveTheNodesOfAnother) {
    LayoutFile other = readLayout("other.csb", R"(<layout><node name="root" at="1 1"/></layout>)");
    Ref<Node> stranger = other.top->copy();
    scene()->addChild(stranger);
    auto guest = makeRef<Timeline>(file.animation);
    guest->attachTo(stranger);
    guest->play("show", false);
    ticks(11);
    EXPECT_EQ(stranger->child("root")->position().x, 100);
}
