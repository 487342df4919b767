#include "game/ui/colours.h"

#include <algorithm>
#include <cstdint>

namespace {
struct Shade {
    uint32_t given, outlined, onPaper;
};
}

static constexpr Shade kShades[]{
    {0xFFFFFF, 0xFFFFFF, 0xFFFFFF},
    // gained, enough, won
    {0x00FF00, 0xA9EC7E, 0x2A7230},
    {0x00FF21, 0xA9EC7E, 0x2A7230},
    {0x05FF00, 0xA9EC7E, 0x2A7230},
    {0x2AFF00, 0xA9EC7E, 0x2A7230},
    {0x008000, 0xA9EC7E, 0x2A7230},
    // lost, too dear, failed
    {0xFF0000, 0xFF9F92, 0xA8313F},
    {0xEE4237, 0xFF9F92, 0xA8313F},
    // the levels of gear
    {0x1E90FF, 0x98CBFF, 0x2B6DB4},
    {0xB53AE6, 0xD7A8FF, 0x7437AE},
    {0xFFDF00, 0xFFE08A, 0xC8611F},
    // headings, and what is new
    {0xFFA500, 0xFFC93F, 0xC8611F},
    {0xFFC93F, 0xFFC93F, 0xC8611F},
    // at rest
    {0x808080, 0xA9A3B3, 0x736C80},
    // texts and notes for paper
    {0x6E4112, 0xFFEFD2, 0x7A4430},
    {0xA86C4A, 0xFFD08C, 0xA5653F},
    // wounds, those through the armour, and magic
    {0xFF6A00, 0xFFFFFF, 0xC8611F},
    {0xEEEFF9, 0x98CBFF, 0x2B6DB4},
    {0xB200ED, 0xD7A8FF, 0x7437AE},
};

Color colours::readable(Color given, bool isOutlined) {
    auto row = std::ranges::find(kShades, uint32_t(given.r << 16 | given.g << 8 | given.b), &Shade::given);
    if (row == std::end(kShades)) return given;
    uint32_t shade = isOutlined ? row->outlined : row->onPaper;
    return {uint8_t(shade >> 16), uint8_t(shade >> 8), uint8_t(shade), given.a};
}
