#include "game/content/card_looks.h"

#include "engine/widgets/text.h"
#include "game/core/utils.h"

void drawCardFrame(Node* card, const cUnitContent& gift) {
    bool isMoney = gift.getType() == content_money;
    if (Node* ground = card->child("bgr")) ground->setPicture(gift.getBGIcon());
    if (Node* border = card->child("border"))
        border->setPicture(isMoney ? "icons/border/boder_item_4.png" : gift.getBorderIcon());
}

void drawPrice(Node* face, const cUnitContent& price) {
    constexpr float kGap = 5;
    auto* label = face->find<Text>("lblPrice");
    if (!label) return;
    label->setText(price.isIAP() ? price.getPriceIAP() : cUtils::ConvertMinimizeNumber(price._amount));
    Node* icon = face->child("icon");
    if (!icon) return;
    icon->setPicture(price.getPriceIconUrl());
    float side = icon->size().width;
    float start = (face->size().width - side - kGap - label->textSize().width) / 2;
    icon->setX(start + side / 2);
    label->setX(start + side + kGap);
}
