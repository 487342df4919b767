#include "game/ui/countdown.h"

#include "engine/base/clock.h"
#include "engine/widgets/text.h"
#include "tests/engine/stage.h"

struct Countdowns : Stage {
    Countdowns() { setNow(0); }
    ~Countdowns() override { Clock::setUnixTime({}); }

    void setNow(int seconds) {
        now = seconds;
        Clock::setUnixTime(1'800'000'000.5 + seconds);
        ticks(2);
    }

    Text* label = add<Text>();
    int now = 0, end = 3700, calls = 0;
};

TEST_F(Countdowns, ShowTheTrueTimeAlsoAfterTheBackground) {
    auto left = [this] { return std::max(0, end - now); };
    Countdown::run(label, left, [this] { ++calls; }, "in ");
    EXPECT_EQ(label->text(), "in 01:01:40");
    end = 2 * 86400;  // from here on hours say little
    setNow(1);
    EXPECT_EQ(label->text(), "in 47:59:59");
    end = 3 * 86400;
    setNow(2);
    EXPECT_EQ(label->text(), "in " + daysText(2));
    end = 3700;
    setNow(3000);
    EXPECT_EQ(label->text(), "in 11:40");
    end = 3020;  // an ad has shortened it
    setNow(3001);
    EXPECT_EQ(label->text(), "in 00:19");
    EXPECT_EQ(calls, 0);
    setNow(3600);
    setNow(3601);
    EXPECT_EQ(label->text(), "in 00:00");
    EXPECT_EQ(calls, 1);
}

TEST_F(Countdowns, MayBeginAnewWhenOneIsOver) {
    auto left = [this] { return std::max(0, end - now); };
    std::function<void()> renew = [&] {
        ++calls;
        end = now + 100;
        Countdown::run(label, left, renew);
    };
    Countdown::run(label, left, renew);
    setNow(4000);
    EXPECT_EQ(label->text(), "01:40");
    setNow(4100);
    EXPECT_EQ(calls, 2);
}
