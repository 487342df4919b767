#include "game/ui/counting.h"

#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "tests/engine/stage.h"

struct Counting : Stage {
    Text* label = add<Text>();

    std::string timeText(int seconds, int format) {
        auto* timer = TimerCounting::create(0, seconds, seconds, format);
        timer->setStringOffsetBefore("in ");
        timer->setStringOffsetAfter(".");
        label->run(timer);
        ticks(1);
        return label->text();
    }
};

TEST_F(Counting, WritesTimesInFourFormats) {
    for (auto [seconds, format, text] : {
             std::tuple{3725, 0, "3725"},
             {3725, 1, "in 01:02:05."},
             {3600, 1, "in 01:00:00."},
             {60, 1, "in 01:00."},
             {59, 1, "in 00:59."},
             {0, 1, "in 00:00."},
             {90000, 1, "in 25:00:00."},
             {7503, 2, "in 125:03."},
             {3725, 3, "in 01H02M05S."},
             {125, 3, "in 02M05S."},
             {5, 3, "in 00M05S."},
         })
        EXPECT_EQ(timeText(seconds, format), text);
    EXPECT_EQ(timeText(1, 7), "in 00M05S.") << "no such format";
}

TEST_F(Counting, CountsDownAndCallsBackOnceAtTheThreshold) {
    int calls = 0;
    float last = 99;
    auto* timer = TimerCounting::create(2, 2, 0, TimerCounting::Clock);
    timer->SetCallBack(0, [&] { ++calls; }, 1);
    timer->SetCallBackStickTime([&](float seconds) { last = seconds; });
    label->run(timer);
    ticks(30);
    EXPECT_EQ(label->text(), "00:01");
    EXPECT_EQ(calls, 0);
    ticks(100);
    EXPECT_EQ(label->text(), "00:00");
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(last, 0);
}

TEST_F(Counting, ACallbackMayStopItsOwnLabel) {
    auto* timer = TimerCounting::create(2, 2, 0, TimerCounting::Clock);
    timer->SetCallBackStickTime([&](float) { label->removeFromParent(); });
    label->run(timer);
    Weak<Text> gone = label;
    ticks(3);
    EXPECT_FALSE(gone);
}

TEST_F(Counting, NumbersEndExactlyOnTheirEnd) {
    constexpr int64_t kMuch = 123'456'789'012'345;
    auto* plus = HPCounting::create(0.5f, 0, kMuch);
    plus->_prefix = "+";
    label->run(plus);
    ticks(40);
    EXPECT_EQ(label->text(), "+123456789012345");
    auto* dotted = HPCounting::create(0.5f, kMuch, -1234567);
    dotted->_dotted = true;
    label->run(dotted);
    ticks(40);
    EXPECT_EQ(label->text(), "-1.234.567");
}

TEST_F(Counting, BarsFillAndImagesEndWhole) {
    auto* bar = add<LoadingBar>();
    auto* image = add<ImageView>({}, {200, 50});
    int told = 0;
    bar->run(LoadingTo::create(1, 20, 80, [&](int percent) { told = percent; }));
    image->run(LoadingTo::create(1, 20, 80, {}));
    EXPECT_EQ(image->size(), (Size{40, 50}));
    ticks(31);
    EXPECT_NEAR(bar->percent(), 50, 0.1);
    EXPECT_NEAR(image->size().width, 100, 0.1);
    ticks(40);
    EXPECT_EQ(bar->percent(), 80);
    EXPECT_EQ(told, 80);
    EXPECT_EQ(image->size(), (Size{200, 50}));
}
