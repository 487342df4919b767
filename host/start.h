// What must be there before the game, and before its steps.
#pragma once

#include <string>

// Ends the program without packed assets: the game would take what they list for gone, also in the save.
void needAssets(const std::string& folder);
void awaitStart();  // the tables and the player are there once logo and splash are over
