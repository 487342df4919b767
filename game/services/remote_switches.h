// What the server may turn in a running release.
#pragma once

namespace cGameUtils {
bool isRemovedWhenLock();  // locked places are hidden
bool isUsingSlowMotion();
bool isUsingHintUnlock();
bool isDifficultMode();
int getPointRequireGift();  // that fill the bar of the victory chest
}
