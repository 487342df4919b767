// What rules must know of the battle that is being fought: is it one of the arena? The battle sets it.
#pragma once

struct RunningBattle {
    inline static bool isInArena = false;
};
