#include <charconv>
#include <cmath>
#include <limits>

#include "engine/base/numbers.h"
#include "engine/base/text.h"
#include "game/core/utils.h"

static bool isDigit(char c) {
    return c >= '0' && c <= '9';
}

static bool isBlank(char c) {
    return c == ' ' || (c >= '\t' && c <= '\r');
}

bool cUtils::isInt(float x) {
    return x == std::trunc(x);
}

bool cUtils::isNumber(std::string_view text) {
    if (text.empty()) return false;
    if (text[0] == '-') text.remove_prefix(1);
    return std::all_of(text.begin(), text.end(), isDigit);
}

bool cUtils::isNumberFloat(std::string_view text) {
    size_t point = text.find('.');
    if (point == text.npos) return isNumber(text);
    std::string_view fraction = text.substr(point + 1);
    return isNumber(text.substr(0, point)) && std::all_of(fraction.begin(), fraction.end(), isDigit);
}

int cUtils::toInt(std::string_view text, int otherwise) {
    return isNumber(text) ? leadingInt(text) : otherwise;
}

float cUtils::toFloat(std::string_view text, float otherwise) {
    if (!isNumberFloat(text)) return otherwise;
    float value = 0;
    readNumbers(text, {&value, 1});
    return value;
}

int64_t cUtils::toLong(std::string_view text) {
    while (!text.empty() && isBlank(text[0])) text.remove_prefix(1);
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    int64_t value = 0;
    auto end = std::from_chars(text.data(), text.data() + text.size(), value);
    if (end.ec != std::errc::result_out_of_range) return value;
    using Limits = std::numeric_limits<int64_t>;
    return text[0] == '-' ? Limits::min() : Limits::max();
}

int cUtils::leadingInt(std::string_view text) {
    using Limits = std::numeric_limits<int>;
    return int(std::clamp<int64_t>(toLong(text), Limits::min(), Limits::max()));
}

std::string cUtils::ConvertDotNumber(int64_t value, std::string_view separator) {
    std::string text = std::to_string(value);
    size_t firstDigit = value < 0 ? 1 : 0;
    for (size_t at = text.size(); at > firstDigit + 3;) text.insert(at -= 3, separator);
    return text;
}

std::string cUtils::ConvertMinimizeNumber(int64_t value) {
    if (value <= 9999) return ConvertDotNumber(value, ".");
    auto [unit, suffix] = value >= 1000000000 ? std::pair{1000000000, "B"}
                          : value >= 1000000  ? std::pair{1000000, "M"}
                                              : std::pair{1000, "K"};
    if (value % unit < 10) return std::to_string(value / unit) + suffix;
    std::string text = numberText(float(value) / float(unit));
    size_t point = text.find('.');
    if (point == text.npos) return text + suffix;
    return text.substr(0, point) + "," + text.substr(point + 1, 2) + suffix;
}
