#include "game/content/raid_gift_node.h"

#include <array>

#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/profile/equipment.h"
#include "game/ui/resources_ex.h"

static constexpr std::array kPlaces{"spr_icon", "gift_icon", "gem", "army_unlock"};

Node* cRaidGiftNode::showOnly(const char* place) {
    for (const char* other : kPlaces)
        if (Node* node = owner()->child(other)) node->setVisible(false);
    Node* node = owner()->find(place);
    if (node) node->setVisible(true);
    return node;
}

void cRaidGiftNode::setStringNumber(const std::string& text) {
    auto* label = owner()->find<Text>("lblNum");
    if (!label) return;
    label->setVisible(true);
    label->setText(text);
}

void cRaidGiftNode::hideStringNumber() {
    if (Node* label = owner()->find("lblNum")) label->setVisible(false);
}

void cRaidGiftNode::loadFrame(const cUnitContent& gift) {
    if (Node* border = owner()->child("border")) border->setPicture(gift.getBorderIcon());
    if (Node* back = owner()->child("bg")) back->setPicture(gift.getBGIcon());
}

void cRaidGiftNode::loadUnit(const cUnitContent& gift) {
    Node* unit = showOnly("army_unlock");
    if (!unit) return;
    if (Node* icon = unit->find("icon/icon")) icon->setPicture(gift.getIconUrl());
    if (Node* border = unit->find("border")) border->setPicture(gift.getBorderIcon());
}

void cRaidGiftNode::loadGift(const cUnitContent& gift) {
    int type = gift.getType(), amount = gift._amount;
    std::string number = std::to_string(amount);
    bool isCounted = amount > 1;

    if (type == content_army_unlock || type == content_material_army) {
        loadUnit(gift);
        isCounted = type == content_material_army && showsUnitCards();
    } else if (type == content_gem || gift.isUnitEquip()) {
        if (Node* slot = showOnly("gem")) cEquipment(gift).bindingNode(slot);
    } else if (type == content_castle_material || type == content_misc) {
        if (Node* icon = showOnly("spr_icon")) icon->setPicture(gift.getIconUrl());
        if (type == content_misc) isCounted = gift.getId() == "pass_ads";
    } else if (Node* icon = showOnly("gift_icon")) {
        icon->setPicture(gift.getIconUrl());
        if (type == content_money) number = cUtils::ConvertMinimizeNumber(amount);
    }

    loadFrame(gift);
    if (isCounted)
        setStringNumber(countText(number));
    else
        hideStringNumber();
}

void cRaidGiftNode2::bindEquip(const cEquipment& piece) {
    if (Node* slot = showOnly("gem")) piece.bindingNode(slot);
    setStringNumber(std::to_string(piece.getNum()));
}

void cRaidGiftNode2::addEffectShop() {
    auto add = [this](const char* layout, const char* name, float scale, float y, int z) {
        auto* glow = cSingleton<cResourcesEx>::GetInstance()->createWithURL(layout);
        glow->owner()->setName(name);
        glow->playActionLoop("idle");
        glow->setScale(scale);
        glow->setPositionY(y);
        owner()->addChild(glow->owner(), z);
    };
    add("nodes/effect_card_shop1.csb", "effect_back", 0.9f, -11, -1);
    add("nodes/effect_card_shop2.csb", "effect_font", 1, -15, 0);
}
