// What a battle has brought the player. All of it is booked in the tick in which the battle ends; the dialogs
// that follow only tell it.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/battle/arena/arena_points.h"

class cGameView;

struct Settlement {
    // A stage that is won for the first time opens more of the game.
    struct News {
        enum Kind { SPELL, SLOT_ON_FIELD, SLOT_ON_HAND, ARMY };
        Kind kind;
        std::string id;  // of the spell or army
    };
    struct Training {
        std::string armyId;
        int exp = 0;
        int oldLevel = 0, newLevel = 0;
        int oldPercent = 0, newPercent = 0;  // of the way to the next level
        std::vector<std::string> talents;    // that the new levels have unlocked
    };

    int gold = 0;                      // of the stage and of enemies
    int premiumGold = 0;               // what the battle pass adds to it
    std::map<std::string, int> drops;  // all else that enemies have dropped, as "type:id"
    std::vector<std::string> gifts;    // of the stage, as reward texts
    int giftPoints = 0;
    std::vector<News> news;
    std::vector<Training> training;  // in the order of the classes
    ArenaPoints arena;
};

// Once for each battle, whose result and last wave its stats know by now.
Settlement settle(cGameView& battle);

// For an ad that the player has watched afterwards.
int diamondsForAd();
void payForAd();
