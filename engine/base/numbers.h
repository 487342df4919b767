// Lists of numbers as asset files write them: "12 4.5 -3", with a point in any locale.
#pragma once

#include <span>
#include <string_view>

// Places that the text has no number for keep their value. Returns how many were read.
size_t readNumbers(std::string_view text, std::span<float> into);
