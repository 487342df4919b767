#include "game/core/phrases.h"

#include "game/core/text.h"

std::string translated(const std::string& english) {
    const char* text = cText::getText(text_main, english);
    return *text ? text : english;
}
