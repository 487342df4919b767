#include "game/battle/attacks/bounce_effect.h"
#include "game/battle/attacks/curve_project_fly.h"
#include "game/battle/attacks/forward_project_fly.h"
#include "tests/engine/stage.h"

struct Flights : Stage {
    template <class Fly>
    Fly* fly() {
        auto* fly = make<Fly>();
        missile->addComponent(fly);
        return fly;
    }
    Ref<Node> missile = add();
};

TEST_F(Flights, GoStraightStepByStepAndMaySlowDown) {
    ulo::Json slowing;
    slowing.LoadData(R"({"accel_speed": 1, "min_speed": 6})");
    auto* straight = fly<cForwardProjectFly>();
    straight->setProjectFly(slowing, 10, {}, {1000, 0});
    for (float step : {3.f, 8 / 3.f, 7 / 3.f, 2.f, 2.f}) {
        float before = missile->position().x;
        straight->onUpdate(0.5f);
        EXPECT_NEAR(missile->position().x - before, step, 0.001);
    }
    EXPECT_FALSE(straight->isCollided());
    EXPECT_EQ(*straight->placeBefore(5), Vec2{});
    EXPECT_EQ(straight->placeBefore(6), nullptr);

    straight->setTarget(missile->position() + Vec2{12, 0});
    for (int step = 0; step < 10; ++step) straight->onUpdate(1 / 60.f);
    EXPECT_TRUE(straight->isCollided()) << "it has flown past its aim";
}

TEST_F(Flights, RiseWithTheirLength) {
    struct Case {
        float way, seconds, top;
    };
    for (auto [way, seconds, top] : {Case{150, 0.75f, 45}, {50, 0.2f, 0}}) {
        auto* arc = make<cCurveProjectFly>();
        missile->addComponent(arc);
        arc->setProjectFly(10, {}, {way, 0}, 60);
        arc->onUpdate(seconds / 2);
        arc->onUpdate(seconds / 2);
        EXPECT_NEAR(missile->position().y, top, 0.01);
        EXPECT_FALSE(arc->isCollided());
        EXPECT_TRUE(arc->isHasReachTarget());
        arc->onUpdate(0);
        EXPECT_TRUE(arc->isCollided());
        missile->removeComponent(arc);
    }
}

TEST(Bounces, HurtLessEachTime) {
    cBounceEffect bounce;
    bounce.damage = 100;
    bounce.numTarget = 2;
    bounce.percentDamage = 50;
    bounce.percentReduce = 10;
    bounce.addHero(nullptr);
    for (int damage : {50, 40}) {
        EXPECT_FALSE(bounce.isBouncedAll());
        bounce.addHero(nullptr);
        EXPECT_EQ(bounce.getDamage(), damage);
    }
    EXPECT_TRUE(bounce.isBouncedAll());
}
