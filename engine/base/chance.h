// Random numbers for looks. The game's rules draw from their own seeded sequence, so effects never disturb
// it.
#pragma once

#include <cstdint>

namespace Chance {
uint32_t next();                                   // 0 to 2^31 - 1
float unit();                                      // 0 to just below 1
void fillFromSystem(void* bytes, unsigned count);  // unpredictable, for identifiers
}
