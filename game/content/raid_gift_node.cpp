/*
 * Shows one reward in a cell by turning on a single part of its layout and filling that part with
 * a picture and a number. loadGift chooses the way by type: armies and special goods have their
 * own fillers, while the rest get a part and then the common frame. Each filler calls showOnly
 * first, so a cell can be filled again with another kind of reward.
 */
#include "game/content/raid_gift_node.h"

#include "engine/base/text.h"
#include "game/core/utils.h"
#include "game/profile/equipment.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

// --- The parts, of which one at a time shows the reward

void cRaidGiftNode::showOnly(const char* part) {
    // Compares the text and not the pointers, as equal literals need not share an address.
    for (const char* other : {"army_unlock", "gem", "spr_icon", "gift_icon"})
        showPart(owner(), other, std::string_view(other) == part);
}

void cRaidGiftNode::setStringNumber(const std::string& text) {
    setPartText(owner(), "lblNum", text);
}

void cRaidGiftNode::hideStringNumber() {
    showPart(owner(), "lblNum", false);
}

// --- Filling

void cRaidGiftNode::loadGift(const cUnitContent& gift) {
    int type = gift.getType();
    // Armies and special goods return here, so showFrame never touches them and they set their own
    // pictures and number.
    if (type == content_army_unlock || type == content_material_army) return showArmy(gift);
    if (type == content_misc) return showSpecial(gift);

    if (type == content_gem || gift.isUnitEquip()) {
        showOnly("gem");
        if (Node* slot = owner()->find("gem")) gift.bindEquipNode(slot);
    } else {
        const char* icon = type == content_castle_material ? "spr_icon" : "gift_icon";
        showOnly(icon);
        setPartPicture(owner(), icon, gift.getIconUrl());
    }
    showFrame(gift);
}

void cRaidGiftNode::showFrame(const cUnitContent& gift) {
    bool isMoney = gift.getType() == content_money;
    setPartPicture(owner(), "border", gift.getBorderIcon());
    setPartPicture(owner(), "bg", gift.getBGIcon());
    float side = isMoney ? 120 : 100;
    // Set at each fill, since a cell that held money before would keep its larger icon.
    if (Node* icon = owner()->find("gift_icon")) icon->setSize({side, side});
    setStringNumber(_sign +
                    (isMoney ? cUtils::ConvertMinimizeNumber(gift._amount) : std::to_string(gift._amount)));
    // Comes after the text is set, so a single piece ends without a number.
    if (gift._amount < 2) hideStringNumber();
}

void cRaidGiftNode::showArmy(const cUnitContent& army) {
    showOnly("army_unlock");
    setPartPicture(owner(), "army_unlock/icon/icon", army.getIconUrl());
    setPartPicture(owner(), "army_unlock/border", army.getBorderIcon());
    hideStringNumber();
    // A unlocked army has no number; material for one has it only when there is a sign to put
    // before it.
    if (army.getType() == content_material_army && !_sign.empty())
        setStringNumber(format("%s%d", _sign, army._amount));
}

void cRaidGiftNode::showSpecial(const cUnitContent& special) {
    showOnly("spr_icon");
    setPartPicture(owner(), "spr_icon", special.getIconUrl());
    setPartPicture(owner(), "bg", special.getBGIcon());
    hideStringNumber();
    if (special.getId() == "pass_ads") setStringNumber(format("%s%d", _sign, special._amount));
}

// Shows the number even when it is 1, unlike showFrame, and leaves the frame and background as
// they are.
void cRaidGiftNode::bindEquip(const cEquipment& piece) {
    showOnly("gem");
    if (Node* slot = owner()->find("gem")) piece.bindingNode(slot);
    setStringNumber(std::to_string(piece.getNum()));
}

// --- The glow

void cRaidGiftNode2::addEffectShop() {
    auto add = [this](const char* url, const char* name, float y, int z) {
        auto* effect = cSingleton<cResourcesEx>::GetInstance()->createWithURL(url);
        effect->owner()->setName(name);
        effect->setPositionY(y);
        effect->playActionLoop("idle");
        owner()->addChild(effect->owner(), z);
        return effect;
    };
    // The first glow lies behind the cell's content at depth -1, the second at depth 0. Each call
    // adds two more nodes, so one call per cell is enough.
    add("nodes/effect_card_shop1.csb", "effect_back", -11, -1)->setScale(0.9f);
    add("nodes/effect_card_shop2.csb", "effect_font", -15, 0);
}
