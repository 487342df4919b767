// What is drawn over what in a battle; the higher, the nearer.
#pragma once

// --- On the battlefield
constexpr int amongUnits(float y) {  // who stands further down stands in front
    return int(10000 - y);
}
inline constexpr int kOverUnits = 20000;  // attacks on their way
inline constexpr int kOverField = 30000;  // what flashes up
inline constexpr int kOverEffects = 99999;

// --- On a unit, a card or a slot: marks that point at it
inline constexpr int kMark = 999;

// --- On the screen
inline constexpr int kOverScreen = 9999;  // dialogs, and what follows the finger
inline constexpr int kOverDialogs = 10000;
