// The seeded sequence that the game's rules draw from. Looks draw from Chance (engine/base/chance.h).
#pragma once

#include <cstdint>

class Random {
public:
    Random() : Random(0) {}
    explicit Random(int value) { setSeed(value); }

    static int next() { return int(seed = (seed * 1103515245u + 12345u) & 0x7fffffff); }  // 0 to 2^31 - 1
    static void setSeed(int value) { seed = uint32_t(value) & 0x7fffffff; }

    inline static uint32_t seed = 36974042;
};
