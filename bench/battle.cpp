// What a battle costs, with nothing drawn. Goal: a tick of 100 units against 100 below 2 ms on one core.
#include <benchmark/benchmark.h>
#include <malloc.h>

#include <memory>

#include "engine/app.h"
#include "engine/base/clock.h"
#include "engine/scene/loop.h"
#include "engine/services/files.h"
#include "engine/services/stored_settings.h"
#include "game/battle/boosts/game_speed_ui.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/result/tracking_data.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/enemy_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/singleton.h"
#include "game/rules/campaign/stage.h"
#include "game/ui/scene_system.h"

static void pass(int ticks) {
    for (; ticks > 0; --ticks) {
        Clock::setSteadySeconds(Clock::steadySeconds() + 1.0 / 60);
        Loop::tick();
    }
}

// The game with a battle of its own, for as long as this lives.
class Battlefield {
public:
    Battlefield() {
        Files::setFolders("build/assets", "build");
        _settings.setText("db_stage_level", "Stage_1:3;");
        for (const char* sound : {"SoundEnable", "MusicEnable"}) _settings.setFlag(sound, false);
        Clock::setSteadySeconds(0);
        cGameView::_chooseTutorial = nullptr;  // lessons let the units stand still
        _app->launched();
        pass(300);

        auto* stage = make<cStage>();
        stage->load(1, 0, cStage::CAMPAIGN, 0);
        cSceneSystem::toBattle(stage);
        while (!cGameView::_gameViewInstance || !battle().isPlaying()) pass(60);
        battle().getTeam(0).getCastle()->setMaxHealth(kEndless, 0);
        battle().getMapLoader().getEnemySpawn()->setIsEnable(false);
        battle().getGameSpeedUI()->setVisible(false);  // its offers would pause the battle
        battle().skipWave();
    }
    ~Battlefield() {
        Loop::reset();
        DroppedAtReload::dropAll();
        Clock::setSteadySeconds({});
    }

    static constexpr int kEndless = 1'000'000'000;

    static cHero* addHero(int team, int place) {
        static constexpr const char* kArmies[2][4] = {{"Swordsman", "Archer", "Axe", "Sorcerer"},
                                                      {"Zombie", "SkeletonArcher", "SkeletonSword", "Witch"}};
        cHero* hero = battle().getHeroFactory().addHero({kArmies[team][place % 4], team});
        int column = place % 10 * 20, row = place / 10 % 10 * 26;
        hero->setPosHero({float(team ? 480 + column : 320 - column), float(50 + row)});
        hero->findHeroTarget();
        return hero;
    }

private:
    StoredSettings _settings{":memory:"};
    Replace<Settings> _inPlace{_settings};
    std::unique_ptr<App> _app{createApp()};
};

// Nobody ever falls.
static void fight(benchmark::State& state) {
    Battlefield field;
    for (int i = 0; i < 100; ++i)
        for (int team : {0, 1}) field.addHero(team, i)->setMaxHealth(field.kEndless, 0);
    pass(300);
    auto* tracks = cSingleton<cTrackingData>::GetInstance();
    int before = tracks->getTotalDamage();
    for (auto _ : state) pass(1);
    state.counters["damage"] =
        benchmark::Counter(tracks->getTotalDamage() - before, benchmark::Counter::kAvgIterations);
}
BENCHMARK(fight)->Unit(benchmark::kMillisecond);

// Ten minutes in which the fallen are replaced: what the last nine add to the memory must stay near 0.
static void reinforce(benchmark::State& state) {
    for (auto _ : state) {
        Battlefield field;
        int placed = 0;
        size_t early = 0;
        for (int second = 0; second < 600; ++second) {
            for (int team : {0, 1})
                while (battle().getTeam(team).getNumAlive() < 10) field.addHero(team, placed++);
            pass(60);
            if (second == 60) early = mallinfo2().uordblks;
        }
        state.counters["placed"] = placed;
        state.counters["grown KB"] = (double(mallinfo2().uordblks) - double(early)) / 1024;
    }
}
BENCHMARK(reinforce)->Unit(benchmark::kSecond)->Iterations(1);
