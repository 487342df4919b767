// For steps that need the game's tables and its player: they are there once logo and splash are over.
#pragma once

void awaitStart();
