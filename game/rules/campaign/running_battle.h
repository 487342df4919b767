// What rules must know of the battle that is being fought: is there one? The battle sets it.
#pragma once

struct RunningBattle {
    inline static bool isOn = false;
};
