// The place where pictures come out and fingers go in. Without a display it draws into memory.
#pragma once

#include <functional>
#include <string>

#include "engine/base/geometry.h"

namespace Window {
bool open(const std::string& title, Size pixels, bool hidden);  // false without a usable graphics driver
bool isOpen();
void close();

bool takeInput();  // hands it to the next tick; false once the player closes the window
void onBackground(std::function<void(bool away)> callback);  // inside takeInput
void show();                                                 // draws the running scene
bool savePicture(const std::string& path);                   // the running scene as it looks now, as PNG
}
