#include "tests/game_folder.h"

// For tests that don't care: what they write goes away with the run.
static GameFolder wholeRun("build/assets");
