// A tick of 100 units against 100 that all fight, with nothing drawn. Goal: below 2 ms on one core.
#include <benchmark/benchmark.h>

#include <memory>

#include "engine/app.h"
#include "engine/base/clock.h"
#include "engine/scene/loop.h"
#include "engine/services/files.h"
#include "engine/services/stored_settings.h"
#include "game/battle/units/hero.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/hero_factory.h"
#include "game/core/loading_to_game.h"
#include "game/core/singleton.h"
#include "game/data/stage.h"

static void pass(int ticks) {
    for (; ticks > 0; --ticks) {
        Clock::setSteadySeconds(Clock::steadySeconds() + 1.0 / 60);
        Loop::tick();
    }
}

static void openBattle() {
    auto* stage = make<cStage>();
    stage->load(1, 0, cStage::CAMPAIGN, 0);
    sLoadingToGame::toBattle(stage);
    while (!cGameView::_gameViewInstance || !cGameView::_gameViewInstance->isPlaying()) pass(60);
    cGameView::_gameViewInstance->skipWave();
}

// Nobody of them ever falls.
static void placeArmies(int count) {
    static constexpr const char* kArmies[2][4] = {{"Swordsman", "Archer", "Axe", "Sorcerer"},
                                                  {"Zombie", "SkeletonArcher", "SkeletonSword", "Witch"}};
    for (int i = 0; i < count; ++i) {
        for (int team : {0, 1}) {
            cHero* hero =
                cGameView::_gameViewInstance->getHeroFactory().addHero({kArmies[team][i % 4], team});
            hero->setPosHero({float(team ? 480 + i % 10 * 20 : 320 - i % 10 * 20), float(60 + i / 10 * 30)});
            hero->setMaxHealth(1'000'000'000, 0);
            hero->findHeroTarget();
        }
    }
}

static void fight(benchmark::State& state) {
    Files::setFolders("build/assets", "build");
    StoredSettings settings(":memory:");
    settings.setText("db_stage_level", "Stage_1:3;");
    for (const char* sound : {"SoundEnable", "MusicEnable"}) settings.setFlag(sound, false);
    Replace<Settings> inPlace(settings);
    Clock::setSteadySeconds(0);
    std::unique_ptr<App> app(createApp());
    app->launched();
    pass(300);
    openBattle();
    placeArmies(100);
    pass(300);
    for (auto _ : state) pass(1);
    Loop::reset();
    DroppedAtReload::dropAll();
    Clock::setSteadySeconds({});
}
BENCHMARK(fight)->Unit(benchmark::kMillisecond);
