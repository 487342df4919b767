#include "game/core/phrases.h"

#include "engine/base/text.h"
#include "game/core/text.h"
#include "game/core/utils.h"

std::string translated(const std::string& english) {
    const char* text = cText::getText(text_main, english);
    return *text ? text : english;
}

std::string levelText(int64_t level) {
    return format(cText::getText(text_main, "txt_level_arg"), level);
}

std::string countText(int64_t count) {
    return "x" + cUtils::ConvertDotNumber(count, ".");
}
