#include "game/rules/server/server_time.h"

#include <algorithm>
#include <cstdlib>

#include "game/core/json.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/scene_system.h"

// From January 2038 on it is too large for an int, and comes as a float: right within two minutes.
int64_t cGameUtils::readTime(const ulo::Json& moment) {
    constexpr float kLatest = 3.3e9f;  // of 2074; game time itself ends soon after
    const ulo::Json& seconds = moment.at("_seconds");
    return seconds.isFloat() ? int64_t(std::clamp(seconds.toFloat(), 0.f, kLatest)) : seconds.toInt();
}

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
