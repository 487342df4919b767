#include "engine/widgets/particles.h"

#include "engine/widgets/trail.h"
#include "tests/engine/draw/screen.h"

class ParticlesTest : public ScreenTest {
protected:
    ParticlesTest() {
        writePicture("white.png", 8, 8, [](int, int) { return kWhite; });
    }
    static constexpr float kTick = 1.0f / 60;
};

TEST_F(ParticlesTest, StayWhereTheirSpaceIs) {
    writeText(
        "one.plist",
        R"(<particles picture="white.png" rate="60" most="1" life="9" size="8" endSize="8" color="#00FF00"/>)");
    struct Case {
        Particles::Space space;
        float x;
    };
    for (auto [space, x] : {Case{Particles::Space::World, 20},
                            {Particles::Space::Relative, 50},
                            {Particles::Space::Node, 80}}) {
        auto holder = makeRef<Node>();
        auto* particles = make<Particles>("one.plist");
        particles->setSpace(space);
        particles->setPosition({10, 30});
        holder->addChild(particles);
        holder->setPosition({10, 0});
        particles->update(kTick * 1.01f);
        holder->setPosition({40, 0});
        particles->setPosition({40, 30});
        draw(*holder);
        for (float place : {20, 50, 80}) expect({{place, 30, place == x ? kGreen : kBlack}});
    }
}

TEST_F(ParticlesTest, ABurstEndsAndTakesItsNodeAway) {
    writeText("burst.plist",
              R"(<particles picture="white.png" seconds="0.1" rate="60" life="0.5" size="8"/>)");
    Node top;
    Ref<Particles> burst = make<Particles>("burst.plist");
    burst->setAutoRemove(true);
    top.addChild(burst);
    for (int tick = 0; tick < 34; ++tick) burst->update(kTick);
    EXPECT_TRUE(burst->isActive());
    EXPECT_EQ(burst->parent(), &top);
    for (int tick = 0; tick < 4; ++tick) burst->update(kTick);
    EXPECT_EQ(burst->parent(), nullptr);
}

TEST_F(ParticlesTest, ATrailFadesBehindItsNodeAndGoesAfterIt) {
    Node top;
    auto moving = makeRef<Node>();
    top.addChild(moving);
    Ref<Trail> trail = make<Trail>("white.png", 0.5f, 10.0f);
    trail->follow(moving);
    top.addChild(trail);
    for (int tick = 0; tick <= 30; ++tick) {
        moving->setPosition({10 + tick * 2.0f, 30});
        trail->update(kTick);
    }
    draw(top);
    expect({{69, 30, {252, 252, 252}},
            {69, 33, {252, 252, 252}},
            {69, 36, kBlack},
            {40, 30, {127, 127, 127}},
            {40, 34, kBlack},
            {75, 30, kBlack}});

    moving->removeFromParent();
    moving = nullptr;
    ReleasePool::drain();
    for (int tick = 0; tick < 31; ++tick) trail->update(kTick);
    EXPECT_EQ(trail->parent(), nullptr);
}
