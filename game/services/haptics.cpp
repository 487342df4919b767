#include "game/services/haptics.h"

#include "engine/services/device.h"
#include "game/services/java_call.h"

void cHaptics::pulse() {
    if (!tellJava("org/qmxSDK/qmxSDK", "performHapticFeedback")) Device::get().vibrate(0.02f);
}

void cGameUtils::vibrate(float) {
    if (!cHaptics::_isOn) return;
    cHaptics::impact(1);
    cHaptics::notify(1);
    cHaptics::select();
}
