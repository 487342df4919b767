// Words that are no text of their own file: what code and sheets say in English.
#pragma once

#include <cstdint>
#include <string>

// In the player's language, by a text of text.xml whose id is the English wording; else as it stands.
std::string translated(const std::string& english);

std::string levelText(int64_t level);  // "Lv. 12"
std::string countText(int64_t count);  // "x5.000"
