// One changed value of a full save set: the whole set is written anew. Goal: below 20 µs.
#include <benchmark/benchmark.h>

#include "engine/services/stored_settings.h"
#include "game/core/data_set.h"

static void saveOneValue(benchmark::State& state) {
    StoredSettings settings(":memory:");
    Replace<Settings> inPlace(settings);
    cDataSet set("db_user");
    for (int i = 0; i < 300; ++i) set.setInt("value_of_number_" + std::to_string(i), i * 1000, false);
    for (int i = 0; i < 20; ++i) set.updateString("text_" + std::to_string(i), "2:gold:500;3:chest:1", false);
    int gold = 0;
    for (auto _ : state) set.setInt("gold_init", ++gold);
    state.counters["bytes"] = double(set.getDataStr().size());
}
BENCHMARK(saveOneValue)->Unit(benchmark::kMicrosecond);
