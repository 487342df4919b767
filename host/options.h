// How the host runs the game: what must be known before it starts.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/geometry.h"

struct Options {
    std::optional<Size> window;
    bool headless = false;
    bool offline = false;
    int serverMood = 0;  // of SampleBackend::Mood
    std::optional<double> clock;
    std::string assets = "build/assets", profile;
    std::vector<std::string> script;
};

Options readOptions(int count, char** words);  // answers --help itself
