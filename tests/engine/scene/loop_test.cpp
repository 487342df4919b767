#include "engine/scene/loop.h"

#include "engine/widgets/widget.h"
#include "tests/engine/stage.h"

namespace {
struct Scenes : Stage {
    std::string log;
};

struct Logged : Scene {
    Logged(std::string& log, std::string name) : _log(log), _name(std::move(name)) {}
    void onEnter() override {
        _log += "+" + _name;
        if (then) then();
    }
    void onExit() override { _log += "-" + _name; }
    std::function<void()> then;
    std::string& _log;
    std::string _name;
};
}

TEST_F(Scenes, SwitchAtTheEndOfTheTickWhereverTheyAreAskedFor) {
    auto* button = add<Widget>({50, 50}, {100, 100});
    button->setTouchable(true);
    button->onClick([&] {
        Loop::switchTo(make<Logged>(log, "lost"));
        Loop::switchTo(make<Logged>(log, "a"));  // the last one wins
        log += "click ";
    });
    tap({50, 50});
    EXPECT_EQ(log, "click +a");

    Loop::post([&] {  // as replies come in
        auto* b = make<Logged>(log, "b");
        b->then = [&] { Loop::switchTo(make<Logged>(log, "c")); };
        Loop::switchTo(b);
    });
    log.clear();
    ticks(2);
    EXPECT_EQ(log, "-a+b-b+c");

    log.clear();
    Loop::switchTo([&]() -> Scene* {
        log += " made after ";
        return make<Logged>(log, "d");
    });
    ticks(1);
    EXPECT_EQ(log, "-c made after +d");
}

TEST_F(Scenes, PostedClosuresRunInTheNextTickWhoeverPostsThem) {
    int ran = 0;
    auto* button = add<Widget>({50, 50}, {100, 100});
    button->setTouchable(true);
    button->onClick([&] { Loop::post([&] { Loop::post([&] { ++ran; }), ++ran; }); });
    tap({50, 50});
    for (int expected : {0, 1, 2}) {
        EXPECT_EQ(ran, expected);
        ticks(1);
    }
}

TEST_F(Scenes, CrossFadeKeepsOnlyAPictureOfTheOldOne) {
    auto* old = add();
    auto steps = std::make_shared<int>(0);
    old->run(act::forever(act::call([steps] { ++*steps; })));
    Loop::switchTo(make<Scene>(), 0.5f);
    ticks(1);
    int before = *steps;
    EXPECT_NE(Loop::fading().scene, nullptr);
    ticks(31);
    EXPECT_EQ(*steps, before);
    EXPECT_EQ(Loop::fading().scene, nullptr);
}

TEST_F(Scenes, EachPictureOfATremblingDisplayGetsItsTicks) {
    struct Display {
        double hertz;
        int pictures, ticks;  // so many get so many
    };
    int ticked = 0;
    add()->run(act::forever(act::call([&] { ++ticked; })));
    for (auto [hertz, pictures, ticks] : {Display{120, 2, 1}, {90, 3, 2}, {60, 1, 1}, {30, 1, 2}, {20, 1, 3}})
        for (double exact : {0.999, 1.001}) {  // none is
            double before = 0;
            for (int i = 1; i <= 3000; ++i) {
                double now = i / (hertz * exact) + (i * 7 % 5 - 2) * 0.0005;  // a millisecond early or late
                Loop::advance(now - std::exchange(before, now));
                if (i % pictures > 0) continue;
                ASSERT_EQ(std::exchange(ticked, 0), ticks) << hertz * exact << " Hz, picture " << i;
            }
        }
}

TEST_F(Scenes, DisplaysOfAnySpeedGetWholeTicks) {
    int ticked = 0;
    add()->run(act::forever(act::call([&] { ++ticked; })));
    for (int i = 0; i < 120; ++i) Loop::advance(1 / 120.0);
    EXPECT_NEAR(ticked, 60, 1);
    ticked = 0;
    Loop::advance(3);  // after a hiccup: no more than four, and no debt
    Loop::advance(0);
    EXPECT_EQ(ticked, 4);
    Loop::halt();
    EXPECT_FALSE(Loop::advance(1));
    Loop::resume();
    Loop::advance(600);  // while it was away
    EXPECT_EQ(ticked, 4);
    Loop::advance(1 / 60.0);
    EXPECT_EQ(ticked, 5);
}
