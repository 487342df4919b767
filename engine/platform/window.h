// The place where pictures come out and fingers go in. Without a display it draws into memory.
#pragma once

#include <functional>
#include <string>

#include "engine/base/geometry.h"

namespace Window {
// False without a usable graphics driver. One that `fits` is maximised where the display has too little room.
bool open(const std::string& title, Size pixels, bool hidden, bool fits = false);
bool isHidden();  // as was asked for, or since no display answers
void close();

bool takeInput();  // hands it to the next tick; false once the player closes the window
void onBackground(std::function<void(bool away)> callback);  // inside takeInput
// Draws the running scene. False while some of its pictures are still on their way: then what was shown last
// stays.
bool show();
bool savePicture(const std::string& path);  // the running scene as it looks now, as PNG; waits for all of it
}
