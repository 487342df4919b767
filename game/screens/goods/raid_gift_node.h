// A reward in a cell of somebody else's layout: icon, frame, ground and count. The cell can be filled again.
#pragma once

#include <string>

#include "engine/scene/node.h"
#include "game/rules/goods/unit_content.h"

class cEquipment;

class cRaidGiftNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cRaidGiftNode";
    cRaidGiftNode() : cRaidGiftNode("+") {}

    void loadGift(const cUnitContent& gift);
    void bindEquip(const cEquipment& piece);  // with the number that the player has
    void setStringNumber(const std::string& text);
    void hideStringNumber();

protected:
    explicit cRaidGiftNode(std::string sign) : _sign(std::move(sign)) { setName(COMPONENT_NAME); }

private:
    Node* showOnly(const char* part);
    void showIcon(const cUnitContent& gift);
    void showRarity(const cUnitContent& gift);
    bool isCounted(const cUnitContent& gift) const;

    std::string _sign;  // before counts
};

// Shows plain counts, and none for the cards of armies. It answers to the name of the other.
class cRaidGiftNode2 : public cRaidGiftNode {
public:
    cRaidGiftNode2() : cRaidGiftNode("") {}
    void addEffectShop();  // glows as the cards of the shop do
};
