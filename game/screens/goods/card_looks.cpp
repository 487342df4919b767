#include "game/screens/goods/card_looks.h"

#include <algorithm>
#include <array>

#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/ui/layout_parts.h"

const char* cardFrame(int rarity) {
    constexpr std::array kFrames{"ui/card.png", "ui/card_rare.png", "ui/card_epic.png",
                                 "ui/card_legendary.png"};
    return kFrames[size_t(std::clamp(rarity, 0, int(kFrames.size()) - 1))];
}

void drawCardFrame(Node* card, const cUnitContent& gift) {
    bool isMoney = gift.getType() == content_money;
    if (Node* ground = card->child("bgr")) ground->setPicture(gift.getBGIcon());
    if (Node* border = card->child("border"))
        border->setPicture(isMoney ? "icons/border/boder_item_4.png" : gift.getBorderIcon());
}

void drawPrice(Node* face, const cUnitContent& price) {
    auto* label = face->find<Text>("lblPrice");
    if (!label) return;
    label->setText(price.isIAP() ? price.getPriceIAP() : cUtils::ConvertMinimizeNumber(price._amount));
    Node* icon = face->child("icon");
    if (!icon) return;
    icon->setPicture(price.getPriceIconUrl());
    centerTogether(face, icon, icon->size().width, label);
}

bool hasDetail(const cUnitContent& gift) {
    switch (gift.getType()) {
        case content_material_skill:
        case content_castle_material:
        case content_gem:
        case content_material:
            return true;
        default:
            return gift.isUnitEquip();
    }
}
