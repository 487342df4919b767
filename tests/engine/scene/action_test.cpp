#include "engine/scene/action.h"

#include "tests/engine/stage.h"

namespace {
struct Actions : Stage {};

// Writes down every step it is given.
struct Steps : IntervalAction {
    Steps(double seconds, std::vector<float>& seen) : IntervalAction(seconds), _seen(seen) {}
    void update(float t) override { _seen.push_back(t); }
    Ref<Action> copy() const override { return makeRef<Steps>(duration(), _seen); }
    std::vector<float>& _seen;
};
}

TEST_F(Actions, BeginAtZeroAndEndAtExactlyOne) {
    std::vector<float> seen;
    add()->run(make<Steps>(0.25, seen));
    EXPECT_TRUE(seen.empty());  // nothing inside run()
    ticks(30);
    ASSERT_EQ(seen.size(), 16u);
    EXPECT_EQ(seen.front(), 0);
    EXPECT_EQ(seen.back(), 1);
}

TEST_F(Actions, WithoutDurationEndOnceInTheNextTick) {
    std::vector<float> seen;
    auto* node = add();
    node->run(act::sequence({makeRef<Steps>(0, seen), act::call([&] { seen.push_back(5); })}));
    ticks(3);
    EXPECT_EQ(seen, (std::vector<float>{1, 5}));
    EXPECT_EQ(node->actionCount(), 0);
}

TEST_F(Actions, ARoundWithoutDurationRunsOnceATick) {
    int rounds = 0;
    auto* node = add();
    for (float seconds : {0.f, 1e-7f}) {
        rounds = 0;
        node->run(act::forever(act::sequence({act::delay(seconds), act::call([&] { ++rounds; })})));
        ticks(10);
        EXPECT_NEAR(rounds, 10, 1);
        node->stopAllActions();
    }

    // A countdown of no length that starts itself again when it ends.
    auto* label = add();
    rounds = 0;
    std::function<void()> restart = [&] {
        ++rounds;
        label->stopAllActions();
        label->run(act::sequence({act::delay(0), act::call(restart)}));
    };
    restart();
    ticks(10);
    EXPECT_EQ(rounds, 11);
}

TEST_F(Actions, BegunByAnotherNodesActionWaitForTheNextTick) {
    auto *before = add(), *middle = add(), *after = add();
    for (Node* node : {before, middle, after}) node->run(act::forever(act::delay(1)));
    std::string log;
    auto note = [&log](const char* word) { return [&log, word] { log += word; }; };
    middle->run(act::call([&] {
        for (Node* node : {before, after}) {
            node->run(act::call(note("action ")));
            node->after(0, "key", note("timer "));
        }
    }));
    ticks(1);
    EXPECT_EQ(log, "");
    ticks(1);
    EXPECT_EQ(log, "action timer action timer ");
}

TEST_F(Actions, SequencesKeepTimeAcrossTheirParts) {
    auto* node = add();
    int at = -1, tick = 0;
    node->run(act::sequence({act::delay(0.8f), act::moveTo(0.5f, {10, 0}), act::call([&] { at = tick; })}));
    for (; tick < 100; ++tick) ticks(1);
    EXPECT_EQ(at, 78);  // 1.3 s after the first step
    EXPECT_EQ(node->position().x, 10);
}

TEST_F(Actions, KeptObjectsRunAgainAlsoInsideOthers) {
    auto* node = add();
    Ref<Action> grow = act::ease(Ease::BounceOut, act::scaleTo(0.1f, 2)), back = act::scaleTo(0.1f, 1);
    for (int round = 0; round < 3; ++round) {
        node->stopActions(7);
        node->run(grow, 7);
        ticks(3);  // let go before it is done
        node->stopActions(7);
        node->run(act::sequence({back, act::call([&] { node->run(grow, 7); })}), 7);
        ticks(20);
        EXPECT_EQ(node->scale(), 2);
        EXPECT_FALSE(node->isActing(7));
    }
}

TEST_F(Actions, GroupsLetGoOfWhatRunsElsewhereByNow) {
    auto *node = add(), *other = add();
    Ref<Action> kept = act::sequence({act::delay(0.05f), act::moveTo(0.05f, {9, 0})});
    node->run(act::sequence({kept, act::delay(1)}), 7);
    ticks(2);
    node->run(kept);
    node->stopActions(7);
    ticks(2);
    other->run(kept);
    node->stopAllActions();
    ticks(20);
    EXPECT_EQ(node->position().x, 0);
    EXPECT_EQ(other->position().x, 9);
}

TEST_F(Actions, ReversedLeadBack) {
    auto* node = add();
    for (auto& way : act::Actions{act::moveBy(0.1f, {50, 0}), act::jumpBy(0.1f, {50, 0}, 30)}) {
        node->run(act::sequence(
            {way, act::call([&] { EXPECT_EQ(node->position(), (Vec2{50, 0})); }), way->reverse()}));
        ticks(20);
        EXPECT_EQ(node->position(), Vec2());
    }
}

TEST_F(Actions, CallbacksMayStopRestartAndRemoveWhatIsRunning) {
    auto* node = add();
    Ref<Action> self;
    int runs = 0;
    self = act::sequence({act::call([&] {
                              if (++runs < 3) node->run(self);
                          }),
                          act::delay(0.1f), act::call([&] { runs += 10; })});
    node->run(self);
    ticks(20);
    EXPECT_EQ(runs, 13);  // the first two were given up for the next

    node->run(act::sequence({act::removeSelf(), act::call([&] { runs = 0; })}));
    ticks(2);
    EXPECT_EQ(runs, 13);
    self = nullptr;
}

TEST_F(Actions, TimersFireOnceAndAreReplacedByKey) {
    auto* node = add();
    std::string log;
    node->after(0.1f, "ads", [&] { log += "first "; });
    node->after(0.2f, "ads", [&] { log += "second "; });
    node->stopAllActions();  // timers are no actions
    ticks(20);
    EXPECT_EQ(log, "second ");
}
