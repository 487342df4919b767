#include "game/rules/server/server_time.h"

#include <cstdlib>

#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/scene_system.h"

int cGameUtils::getCurTimeServer() {
    if (player().getTimeServerLogin() == 0) return cUtils::getCurTime();
    int64_t serverLogin = player().getTimeServerLogin() - cUtils::MILLISECONDS_OF_1_1_2010;
    return int(cUtils::getCurTime() + serverLogin - player().getTimeLocalLogin());
}

bool cGameUtils::checkCheatTimeServer() {
    constexpr int kMostAway = 1800;  // seconds
    if (qmxSDKv2::getRemoteInt("enable_check_cheat", 1) == 0) return false;
    int away = player().getTimeLocalInterrupt();
    bool isLong = away != 0 && std::abs(cUtils::getCurTime() - away) > kMostAway;
    if (isLong) reloadGame();
    return isLong;
}
