// Texts made from values, without trust in the format: translators write those.
#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

class FormatArg {
public:
    using Value = std::variant<int64_t, double, std::string_view>;

    FormatArg(int value) : _value(int64_t(value)) {}
    FormatArg(unsigned value) : _value(int64_t(value)) {}
    FormatArg(long value) : _value(int64_t(value)) {}
    FormatArg(long long value) : _value(int64_t(value)) {}
    FormatArg(float value) : _value(double(value)) {}
    FormatArg(double value) : _value(value) {}
    FormatArg(const char* value) : _value(std::string_view(value ? value : "")) {}
    FormatArg(std::string_view value) : _value(value) {}
    FormatArg(const std::string& value) : _value(std::string_view(value)) {}

private:
    friend std::string formatList(std::string_view, std::initializer_list<FormatArg>);
    Value _value;
};

// printf's %d %i %u %s %f %g %x %c and %%, with width, precision and all flags but the blank: "50% damage"
// has no placeholder. One without a fitting value is shown as it stands; values too many are left out.
std::string formatList(std::string_view format, std::initializer_list<FormatArg> values);

// Generic throughout: the compiler would else prefer std::format for values of std.
template <class Text, class... Args>
std::string format(const Text& text, Args&&... args) {
    return formatList(text, {FormatArg(args)...});
}

// As %g prints it, whatever the locale: 12.5, 100, 0.333333, 1e+06.
std::string numberText(double value);

// Number of characters, and the characters themselves, of a UTF-8 text; broken bytes count as one each.
std::u32string decodeUtf8(std::string_view text);
std::string encodeUtf8(std::u32string_view text);
