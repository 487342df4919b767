// The player's timed boosts: how long each still works, in seconds of battle, and at which level.
#pragma once

#include <string>
#include <vector>

class cBoostSystem {
public:
    // Its time runs only while the player uses it.
    static constexpr const char* GAME_SPEED = "boost_game_spd";

    static int getLevelBoost(const std::string& id);  // 0 before the first use
    static bool isMaxLevel(const std::string& id);
    static int getBoostTimeLeft(const std::string& id);
    static std::vector<std::string> getListBoostRandom();  // those that can still rise

    // Each use raises the level. With `extend` the time left is kept, else it begins anew.
    static void useBoostItem(const std::string& id, bool extend);
    static void resetBoostItem(const std::string& id);
    static void resetLevel(const std::string& id);

    static void resetTimePlayed(float seconds);  // takes them off all boosts but the game speed
    static void resetBoostSpeedTime(float secondsLeft);

    static int getBoostFreeTime();  // until the next free boost
    static void setBoostFreeTime();
};
