// The seeded sequences that the game's rules draw from. Looks draw from Chance (engine/base/chance.h).
#pragma once

#include <cstdint>

class Random {
public:
    Random() : Random(0) {}
    explicit Random(int value) { setSeed(value); }

    static int next() { return int(seed = (seed * 1103515245u + 12345u) & 0x7fffffff); }  // 0 to 2^31 - 1
    static int percent() { return next() % 100; }                                         // 0 to 99
    static void setSeed(int value) { seed = uint32_t(value) & 0x7fffffff; }
    // Both included; draws nothing when there is no choice. The lowest bits take turns: the highest decide.
    static int between(int from, int to) {
        return from < to ? int(from + ((int64_t(to) - from + 1) * next() >> 31)) : from;
    }

    inline static uint32_t seed = 36974042;
};

// Rolls that must not shift the sequence above: dodges, critical hits, places on the battlefield.
class Dice {
public:
    static float unit() {  // 0 to just below 1
        seed = (seed * 1103515245u + 12345u) & 0x7fffffff;
        return float(seed >> 7) / float(1 << 24);
    }
    static int percent() { return int(unit() * 100); }  // 0 to 99
    static void setSeed(int value) { seed = uint32_t(value) & 0x7fffffff; }

    inline static uint32_t seed = 1;
};
