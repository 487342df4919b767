// The time as the server has it, and what becomes of a game whose clock has jumped.
#pragma once

#include <cstdint>

namespace ulo {
class Json;
}

namespace cGameUtils {
int64_t readTime(const ulo::Json& moment);  // as the server writes it: {"_seconds": 1800000000}, since 1970
int getCurTimeServer();                     // the server's game time; the device's until the login
bool checkCheatTimeServer();                // reloads after a long time away, or a jump of the device's clock
}
