#include "engine/services/settings.h"

#include <benchmark/benchmark.h>

#include <cstdio>
#include <filesystem>

#include "engine/services/stored_settings.h"

// One save set of 5 kB that changes in every tick: as the game pays for it, and with what the tick's end
// adds.
static void saveText(benchmark::State& state, bool commits) {
    std::string file = std::filesystem::temp_directory_path() / "bench-settings.db";
    {
        StoredSettings settings(file);
        std::string text(5000, 'x');
        size_t tick = 0;
        for (auto _ : state) {
            ++text[++tick % text.size()];
            settings.setText("db_user", text);
            if (commits) settings.commit();
        }
    }
    std::remove(file.c_str());
}
BENCHMARK_CAPTURE(saveText, set, false);
BENCHMARK_CAPTURE(saveText, setAndCommit, true);
