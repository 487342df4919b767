// Lines for the developer, on the error output (or the phone's log).
#pragma once

#include <string>
#include <string_view>

#include "engine/base/text.h"

void writeInfo(const std::string& line);
void writeWarning(const std::string& line);
bool isFirstLog(const std::string& line);  // true once for each text

template <class... Args>
void logInfo(std::string_view text, const Args&... args) {
    writeInfo(format(text, args...));
}
template <class... Args>
void logWarning(std::string_view text, const Args&... args) {
    writeWarning(format(text, args...));
}
// For what would repeat every tick or for every copy, such as a missing picture.
template <class... Args>
void warnOnce(std::string_view text, const Args&... args) {
    std::string line = format(text, args...);
    if (isFirstLog(line)) writeWarning(line);
}
