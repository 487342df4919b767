#include "game/battle/spare/item_bar.h"

#include <algorithm>

#include "engine/widgets/widget.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/spells/user_item.h"
#include "game/ui/needed_part.h"
#include "game/ui/node_action.h"

void cItemBar::onAdd() {
    _bar = cNodeAction::create("nodes/item_bar_2.csb");
    owner()->addComponent(_bar);
    neededPart<Widget>(owner(), "touch")->onClick([this] { toggle(); });
}

void cItemBar::toggle() {
    if (_bar->isPlaying()) return;
    cSound::playClick();
    _bar->playActionNoLoop(_isOpen ? "hide" : "open", [this] { _isOpen = !_isOpen; });
}

static int countLetters(const std::string& utf8) {
    return int(std::count_if(utf8.begin(), utf8.end(), [](char byte) { return (byte & 0xC0) != 0x80; }));
}

void cItemInfoIG::showItem(const std::string& id) {
    constexpr float kSeconds = 5;
    constexpr int kLettersInLine = 45, kLineHeight = 22, kMargins = 52;
    std::string text = cGameUtils::getDescItem(id);
    Node* bg = neededPart(owner(), "bg");
    int lines = countLetters(text) / kLettersInLine;
    bg->setSize({bg->size().width, float(lines * kLineHeight + kMargins)});
    showTips(cText::getText(text_item, "txt_name_" + id), text, kSeconds);
}
