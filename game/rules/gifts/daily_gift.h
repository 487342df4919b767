// The login bonus: thirty gifts, each a day after the one before was taken. A missed day loses nothing.
#pragma once

#include "game/core/wait.h"
#include "game/rules/goods/unit_content.h"

struct DailyGifts {
    static constexpr int DAYS = 30;

    static int getTaken();
    static bool isOver() { return getTaken() >= DAYS; }
    static Wait getWait();                 // for the next one
    static cUnitContent getGift(int day);  // counted from 0
    static bool claim();                   // the next one, if its time has come
};

namespace cGameUtils {
int getSecondDailyGiftRefesh();  // until the next one; 0 when it is ready
}
