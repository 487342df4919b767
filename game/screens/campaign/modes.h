// Leads into battles, which the day's tasks count. Who calls has tested ban and unlock.
#pragma once

namespace cGameUtils {
void playCampaign(int location, int number);  // of the stage, from 0
void playEndlessMode();
void playPvPMode();
}
