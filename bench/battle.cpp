// What a battle costs, with nothing drawn. Goal: a tick of 100 units against 100 below 2 ms on one core.
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "bench/game.h"
#include "game/battle/units/tracking_data.h"

struct Battlefield : Game {
    Battlefield() {
        pass(300);
        enterBattle();
    }
};

// Nobody ever falls.
static void fight(benchmark::State& state) {
    Battlefield field;
    for (int i = 0; i < 100; ++i)
        for (int team : {0, 1}) field.addHero(team, i)->setMaxHealth(field.kEndless, 0);
    field.pass(300);
    auto* tracks = cSingleton<cTrackingData>::GetInstance();
    int before = tracks->getTotalDamage();
    for (auto _ : state) field.tick();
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
            field.pass(60);
            if (second == 60) early = mallinfo2().uordblks;
        }
        state.counters["placed"] = placed;
        state.counters["grown KB"] = (double(mallinfo2().uordblks) - double(early)) / 1024;
    }
}
BENCHMARK(reinforce)->Unit(benchmark::kSecond)->Iterations(1);
