#include "game/screens/goods/raid_gift_node.h"

#include "engine/base/text.h"
#include "game/core/utils.h"
#include "game/rules/gear/equipment.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

// --- The parts, of which one at a time shows the reward

Node* cRaidGiftNode::showOnly(const char* part) {
    hideParts(owner(), {"army_unlock", "gem", "spr_icon", "gift_icon"});
    return showPart(owner(), part);
}

void cRaidGiftNode::setStringNumber(const std::string& text) {
    setPartText(owner(), "lblNum", text);
}

void cRaidGiftNode::hideStringNumber() {
    showPart(owner(), "lblNum", false);
}

// --- Filling

void cRaidGiftNode::loadGift(const cUnitContent& gift) {
    showIcon(gift);
    showRarity(gift);
    if (isCounted(gift)) {
        bool isMoney = gift.getType() == content_money;
        setStringNumber(
            _sign + (isMoney ? cUtils::ConvertMinimizeNumber(gift._amount) : std::to_string(gift._amount)));
    } else {
        hideStringNumber();
    }
}

void cRaidGiftNode::showRarity(const cUnitContent& gift) {
    setPartPicture(owner(), "border", gift.getBorderIcon());
    setPartPicture(owner(), "bg", gift.getBGIcon());
}

bool cRaidGiftNode::isCounted(const cUnitContent& gift) const {
    if (gift.getType() == content_misc) return gift.getId() == "pass_ads";
    if (gift.getType() == content_army_unlock) return false;
    if (gift.getType() == content_material_army) return !_sign.empty();
    return gift._amount > 1;
}

void cRaidGiftNode::showIcon(const cUnitContent& gift) {
    int type = gift.getType();
    if (type == content_gem || gift.isUnitEquip()) {
        if (Node* slot = showOnly("gem")) gift.bindEquipNode(slot);
    } else if (type == content_army_unlock || type == content_material_army) {
        if (Node* army = showOnly("army_unlock")) {
            setPartPicture(army, "icon/icon", gift.getIconUrl());
            setPartPicture(army, "border", gift.getBorderIcon());
        }
    } else if (type == content_castle_material || type == content_misc) {
        if (Node* icon = showOnly("spr_icon")) icon->setPicture(gift.getIconUrl());
    } else if (Node* icon = showOnly("gift_icon")) {
        float side = type == content_money ? 120 : 100;
        icon->setPicture(gift.getIconUrl());
        icon->setSize({side, side});
    }
}

void cRaidGiftNode::bindEquip(const cEquipment& piece) {
    if (Node* slot = showOnly("gem")) piece.bindingNode(slot);
    showRarity(piece.getUnitContent());
    setStringNumber(std::to_string(piece.getNum()));
}

// --- The glow

void cRaidGiftNode2::addEffectShop() {
    auto add = [this](const char* url, const char* name, float y, int z) {
        auto* effect = layouts().createWithURL(url);
        effect->owner()->setName(name);
        effect->setPositionY(y);
        effect->playActionLoop("idle");
        owner()->addChild(effect->owner(), z);
        return effect;
    };
    add("nodes/effect_card_shop1.csb", "effect_back", -11, -1)->setScale(0.9f);
    add("nodes/effect_card_shop2.csb", "effect_font", -15, 0);
}
