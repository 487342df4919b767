#include "engine/base/text.h"

#include <charconv>
#include <cmath>
#include <optional>

namespace {
constexpr int kWidest = 64;  // a translator's "%999999d" must not fill the memory

struct Placeholder {
    bool left = false, zero = false, plus = false;
    int width = 0, precision = -1;
    char kind = 0;
    size_t length = 0;
};

int readNumber(std::string_view text, size_t& at) {
    int value = 0;
    for (; at < text.size() && text[at] >= '0' && text[at] <= '9'; ++at)
        value = std::min(value * 10 + text[at] - '0', kWidest);
    return value;
}

Placeholder readPlaceholder(std::string_view text) {
    Placeholder p;
    size_t at = 1;
    for (;; ++at) {
        char c = at < text.size() ? text[at] : 0;
        if (c == '-')
            p.left = true;
        else if (c == '0')
            p.zero = true;
        else if (c == '+')
            p.plus = true;
        else
            break;
    }
    p.width = readNumber(text, at);
    if (at < text.size() && text[at] == '.') p.precision = readNumber(text, ++at);
    while (at < text.size() && (text[at] == 'l' || text[at] == 'h' || text[at] == 'z')) ++at;
    if (at < text.size()) p.kind = text[at++];
    p.length = at;
    return p;
}

std::string number(double value, std::chars_format form, int precision) {
    char buffer[512];
    auto end = std::to_chars(buffer, buffer + sizeof buffer, value, form, precision).ptr;
    return {buffer, end};
}

std::string whole(int64_t value, const Placeholder& p) {
    char buffer[32];
    auto end =
        std::to_chars(buffer, buffer + sizeof buffer, value, p.kind == 'x' || p.kind == 'X' ? 16 : 10).ptr;
    std::string text(buffer, end);
    if (p.kind == 'X')
        for (char& c : text) c = char(std::toupper(c));
    return text;
}

void pad(std::string& text, const Placeholder& p) {
    if (int(text.size()) >= p.width) return;
    size_t missing = p.width - text.size();
    if (p.left)
        text.append(missing, ' ');
    else if (p.zero && p.kind != 's' && p.kind != 'c')
        text.insert(text.starts_with('-') || text.starts_with('+'), missing, '0');
    else
        text.insert(0, missing, ' ');
}

// Nothing when the value is of another kind than the placeholder.
std::optional<std::string> shown(const FormatArg::Value& value, const Placeholder& p) {
    const auto* integer = std::get_if<int64_t>(&value);
    const auto* words = std::get_if<std::string_view>(&value);
    double real = integer ? double(*integer) : words ? 0 : std::get<double>(value);
    auto asReal = [&](std::chars_format form) {
        return std::isfinite(real) ? number(real, form, p.precision < 0 ? 6 : p.precision) : numberText(real);
    };
    switch (p.kind) {
        case 's':
            if (words) return std::string(words->substr(0, p.precision < 0 ? words->npos : p.precision));
            return integer ? std::to_string(*integer) : numberText(real);
        case 'd':
        case 'i':
        case 'u':
        case 'x':
        case 'X':
            if (integer) return whole(*integer, p);
            break;
        case 'c':
            if (integer) return encodeUtf8(std::u32string(1, char32_t(*integer)));
            break;
        case 'f':
            if (!words) return asReal(std::chars_format::fixed);
            break;
        case 'g':
            if (!words) return asReal(std::chars_format::general);
            break;
        case 'e':
            if (!words) return asReal(std::chars_format::scientific);
            break;
    }
    return {};
}
}

std::string numberText(double value) {
    if (std::isnan(value)) return "nan";
    if (std::isinf(value)) return value < 0 ? "-inf" : "inf";
    return number(value, std::chars_format::general, 6);
}

std::string formatList(std::string_view format, std::initializer_list<FormatArg> values) {
    std::string result;
    const FormatArg* value = values.begin();
    while (!format.empty()) {
        size_t plain = std::min(format.find('%'), format.size());
        result += format.substr(0, plain);
        format.remove_prefix(plain);
        if (format.starts_with("%%")) {
            result += '%';
            format.remove_prefix(2);
        } else if (!format.empty()) {
            Placeholder p = readPlaceholder(format);
            auto text = value != values.end() ? shown(value->_value, p) : std::nullopt;
            if (text) {
                bool isNumber = p.kind != 's' && p.kind != 'c';
                if (p.plus && isNumber && !text->starts_with('-')) text->insert(0, 1, '+');
                pad(*text, p);
                ++value;
            }
            result += text ? *text : format.substr(0, p.length);
            format.remove_prefix(p.length);
        }
    }
    return result;
}

std::u32string decodeUtf8(std::string_view text) {
    std::u32string result;
    for (size_t at = 0; at < text.size();) {
        auto byte = uint8_t(text[at]);
        int more = byte < 0x80 ? 0 : byte >> 5 == 6 ? 1 : byte >> 4 == 14 ? 2 : byte >> 3 == 30 ? 3 : -1;
        char32_t sign = more <= 0 ? byte : byte & (0x3F >> more);
        bool whole = more >= 0 && at + more < text.size();
        for (int i = 1; whole && i <= more; ++i) {
            auto next = uint8_t(text[at + i]);
            whole = next >> 6 == 2;
            sign = sign << 6 | (next & 0x3F);
        }
        result += whole ? sign : U'\uFFFD';
        at += whole ? more + 1 : 1;
    }
    return result;
}

std::string encodeUtf8(std::u32string_view text) {
    std::string result;
    for (char32_t sign : text) {
        if (sign < 0x80) {
            result += char(sign);
        } else if (sign < 0x800) {
            result += {char(0xC0 | sign >> 6), char(0x80 | (sign & 0x3F))};
        } else if (sign < 0x10000) {
            result += {char(0xE0 | sign >> 12), char(0x80 | (sign >> 6 & 0x3F)), char(0x80 | (sign & 0x3F))};
        } else if (sign < 0x110000) {
            result += {char(0xF0 | sign >> 18), char(0x80 | (sign >> 12 & 0x3F)),
                       char(0x80 | (sign >> 6 & 0x3F)), char(0x80 | (sign & 0x3F))};
        }
    }
    return result;
}
