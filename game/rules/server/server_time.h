// The time as the server has it, and what becomes of a game whose clock has jumped.
#pragma once

namespace cGameUtils {
int getCurTimeServer();       // the server's game time; the device's until the login
bool checkCheatTimeServer();  // reloads after a long time away, or a jump of the device's clock
}
