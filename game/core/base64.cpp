/*
 * Turns bytes into letters three at a time, as 24 bits split into four values of 6 bits, and back
 * again through a reverse table. Decoding gives no value for a foreign character or an impossible
 * length.
 */
#include "game/core/base64.h"

#include <array>
#include <cstdint>

static constexpr std::string_view kLetters =
    "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// Letter to value, with -1 for the rest. The index is cast to uint8_t because a plain char may be
// negative.
static constexpr auto kValues = [] {
    std::array<int8_t, 256> values{};
    values.fill(-1);
    for (size_t i = 0; i < kLetters.size(); ++i) values[uint8_t(kLetters[i])] = int8_t(i);
    return values;
}();

std::string encodeBase64(std::string_view bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (size_t i = 0; i < bytes.size(); i += 3) {
        uint32_t group = 0;
        // Bytes past the end count as zero; the letters they yield become "=" below, so "A" gives
        // "QQ==".
        for (size_t k = i; k < i + 3; ++k) group = group << 8 | (k < bytes.size() ? uint8_t(bytes[k]) : 0);
        for (int shift = 18; shift >= 0; shift -= 6) text += kLetters[group >> shift & 63];
    }
    for (size_t missing = (3 - bytes.size() % 3) % 3; missing > 0; --missing)
        text[text.size() - missing] = '=';
    return text;
}

std::optional<std::string> decodeBase64(std::string_view text) {
    while (!text.empty() && (text.back() == '\n' || text.back() == '\r')) text.remove_suffix(1);
    // At most two; a further "=" fails as a foreign character.
    for (int i = 0; i < 2 && text.ends_with('='); ++i) text.remove_suffix(1);

    std::string bytes;
    bytes.reserve(text.size() / 4 * 3 + 2);
    uint32_t group = 0;
    int letters = 0;
    for (char c : text) {
        if (c == '\n' || c == '\r') continue;
        int value = kValues[uint8_t(c)];
        if (value < 0) return {};
        group = group << 6 | uint32_t(value);
        if (++letters < 4) continue;
        bytes += {char(group >> 16), char(group >> 8), char(group)};
        group = 0;
        letters = 0;
    }
    // A single left-over letter has 6 bits, too few for a byte.
    if (letters == 1) return {};
    // Two letters hold 12 bits; the lowest 4 are filler.
    if (letters == 2) bytes += char(group >> 4);
    if (letters == 3) bytes += {char(group >> 10), char(group >> 2)};
    return bytes;
}
