// Modes of battle beside the campaign. Who calls has tested ban and unlock.
#pragma once

namespace cGameUtils {
void playEndlessMode();
void playPvPMode();
}
