#include "game/ui/layout_parts.h"

#include "engine/widgets/text.h"

Node* showPart(Node* layout, std::string_view path, bool isShown) {
    Node* part = layout->find(path);
    if (part) part->setVisible(isShown);
    return isShown ? part : nullptr;
}

void hideParts(Node* layout, std::initializer_list<std::string_view> paths) {
    for (std::string_view path : paths) showPart(layout, path, false);
}

void setPartPicture(Node* layout, std::string_view path, const std::string& picture) {
    if (Node* part = layout->find(path)) part->setPicture(picture);
}

void setPartText(Node* layout, std::string_view path, const std::string& text) {
    auto* part = layout->find<Text>(path);
    if (!part) return;
    part->setText(text);
    part->setVisible(true);
}

void centerTogether(Node* button, Node* sign, float width, Text* label) {
    constexpr float kGap = 5;
    float start = (button->size().width - width - kGap - label->textSize().width) / 2;
    sign->setX(start + width / 2);
    label->setX(start + width + kGap);
}
