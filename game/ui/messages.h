// Short messages over the running scene.
#pragma once

#include <string>

#include "game/ui/colours.h"

namespace cGameUtils {
void showSpamText(const std::string& text, Color color);  // floats up and fades
inline void showRefusal(const std::string& text) {
    showSpamText(text, colours::kRed);
}
void showWarning(const std::string& text, Color color);  // a banner, one at a time
}
