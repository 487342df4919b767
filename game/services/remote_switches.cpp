#include "game/services/remote_switches.h"

#include <algorithm>

#include "game/services/qmx_sdk.h"

bool cGameUtils::isRemovedWhenLock() {
    return qmxSDKv2::getRemoteInt("remove_when_lock", 0) == 1;
}

bool cGameUtils::isUsingSlowMotion() {
    return qmxSDKv2::getRemoteInt("using_slow_motion", 1) == 1;
}

bool cGameUtils::isUsingHintUnlock() {
    return qmxSDKv2::getRemoteInt("using_hint_feature", 1) == 1;
}

bool cGameUtils::isDifficultMode() {
    return qmxSDKv2::getRemoteInt("difficult_mode", 1) == 1;
}

int cGameUtils::getPointRequireGift() {
    return std::max(qmxSDKv2::getRemoteInt("gift_point_require", 5), 1);
}
