// Breaks a text into lines, fits it into its box, and tells where each letter stands.
#pragma once

#include "engine/widgets/text.h"

struct Text::Typeset {
    struct Letter {
        uint32_t glyph;
        Vec2 pen;     // in the node's space
        Color color;  // by a mark before it; alpha 0 without one
    };

    Typeset(const std::string& text, const Style& style);

    std::vector<Letter> letters;
    float fontSize = 0;  // after shrinking
    Size size;
    int lineCount = 0;
    Vec2 end;  // of the last line
};
