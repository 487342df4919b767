// Reading all tables, sheets and texts at the start of the game. Goal: below 0.3 s in all.
#include <benchmark/benchmark.h>

#include "engine/services/files.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/singleton.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"

static void readTables(benchmark::State& state) {
    Files::setFolders("build/assets", "build");
    for (auto _ : state) {
        cDataJson json;
        cDataCSV sheets;
        cText texts;
    }
}
BENCHMARK(readTables)->Unit(benchmark::kMillisecond);

// With the files of all armies and enemies, which are read by name.
static void buildArmies(benchmark::State& state) {
    Files::setFolders("build/assets", "build");
    for (auto _ : state) {
        cSingleton<cDataJson>::DeleteInstance();
        balance().load();
    }
}
BENCHMARK(buildArmies)->Unit(benchmark::kMillisecond);
