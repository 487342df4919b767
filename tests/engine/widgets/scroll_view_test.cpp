#include "engine/widgets/scroll_view.h"

#include "engine/base/clock.h"
#include "tests/engine/stage.h"

namespace {
struct ScrollViews : Stage {
    ListView* list = nullptr;  // 100x100 at (0, 0), with three rows of 60

    void SetUp() override {
        Clock::setSteadySeconds(0);  // a busy machine would slow the finger
        list = add<ListView>({50, 50}, {100, 100});
        for (int i = 0; i < 3; ++i) {
            auto* row = make<Node>();
            row->setSize({100, 60});
            list->addChild(row);
        }
        ticks(1);
    }
    void TearDown() override {
        Clock::setSteadySeconds({});
        Stage::TearDown();
    }
    float y() { return list->innerPosition().y; }
};
}

TEST_F(ScrollViews, SpringBackFromBeyondTheirEdge) {
    press({50, 80});
    move({50, 40});
    EXPECT_EQ(y(), -80 - 20);  // half the way
    release({50, 40});
    ticks(30);
    EXPECT_EQ(y(), -80);
}

TEST_F(ScrollViews, AreThrownOnlyByFingersThatMoveToTheEnd) {
    for (int rest : {0, 30}) {
        list->jumpToPercentVertical(0);
        press({50, 20});
        move({50, 30});
        move({50, 40});
        ticks(rest);
        release({50, 40});
        ticks(60);
        EXPECT_EQ(y(), rest ? -60 : 0);
    }
}

TEST_F(ScrollViews, AreThrownByTheSpeedOfTheFingerAlsoInLongFrames) {
    auto* view = add<ScrollView>({50, 50}, {100, 100});
    view->setInnerSize({100, 10000});
    double now = 0;
    auto thrown = [&](const std::vector<int>& frames) {  // in ticks
        view->jumpToPercentVertical(0);
        float y = 0;
        Input::finger(0, TouchPhase::Began, {50, y});
        for (int length : frames) {
            ticks(1);
            Clock::setSteadySeconds(now += length / 60.0);
            while (length-- > 0) Input::finger(0, TouchPhase::Moved, {50, y += 20});
        }
        Input::finger(0, TouchPhase::Ended, {50, y});
        ticks(60);
        return view->percentVertical();
    };
    float ordinary = thrown({1, 1, 1});
    EXPECT_GE(thrown({1, 1}), ordinary) << "quick ones, too";
    for (const std::vector<int>& frames : {std::vector{3}, {1, 6}, {1, 6, 1}})
        EXPECT_LE(thrown(frames), ordinary);
}

TEST_F(ScrollViews, StayWithTheirFingerWhenAnotherTapsThem) {
    press({50, 20}, 0);
    move({50, 50}, 0);
    press({80, 50}, 1);
    move({50, 51}, 0);
    EXPECT_EQ(y(), -80 + 31);
    release({80, 50}, 1);
    move({50, 52}, 0);
    ticks(30);
    EXPECT_EQ(y(), -80 + 32);
}

TEST_F(ScrollViews, HangOnTheirUpperEdgeWhenTheSizeChanges) {
    auto* view = add<ScrollView>({50, 50}, {100, 100});
    view->setInnerSize({100, 80});
    view->setSize({100, 90});
    EXPECT_EQ(view->innerSize().height, 90);  // the content never asked for more
    view->setInnerSize({100, 300});
    view->setSize({100, 50});
    EXPECT_EQ(view->percentVertical(), 0);
}
