// Ads that bring a reward, and the tickets that take their place.
#pragma once

#include <functional>

class cStage;

namespace cGameUtils {
// Shows one, or takes a ticket instead; false when it can't, or while one is being asked for: the player
// waits, so that buttons need no guard. `reward` gives at once what the player has earned, and leaves showing
// it to afterAd(). `left` comes in its place when the video isn't watched to its end, or before it when the
// SDK tells of the reward last, or keeps silent for long.
bool watchAd(std::function<void(bool isSkipped)> reward, std::function<void()> left = {});
void afterAd(bool isSkipped, std::function<void()> show);          // when the game is back on the screen
void afterAdInBattle(bool isSkipped, std::function<void()> show);  // which needs a moment more

bool isSkipAds();                       // the next one costs a ticket, or nothing
bool isAdRewardAvail();                 // else the player is told
void showAdReward();                    // with the callbacks of qmxAdReward
bool keepsBanner(const cStage* stage);  // it stays below this battle, if there is one
}
