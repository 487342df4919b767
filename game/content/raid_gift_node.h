// One reward in a cell of a list. The cell's layout has a place for each kind of thing.
#pragma once

#include "engine/scene/node.h"
#include "game/content/unit_content.h"

class cEquipment;

class cRaidGiftNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cRaidGiftNode";

    cRaidGiftNode() { setName(COMPONENT_NAME); }
    void loadGift(const cUnitContent& gift);
    void setStringNumber(const std::string& text);
    void hideStringNumber();

protected:
    virtual std::string countText(const std::string& amount) const { return "+" + amount; }
    virtual bool showsUnitCards() const { return true; }
    Node* showOnly(const char* place);

private:
    void loadFrame(const cUnitContent& gift);
    void loadUnit(const cUnitContent& gift);
};

// What the player has rather than what comes: counts without a plus.
class cRaidGiftNode2 : public cRaidGiftNode {
public:
    void bindEquip(const cEquipment& piece);  // with how many there are
    void addEffectShop();                     // the glow of a shop's card

protected:
    std::string countText(const std::string& amount) const override { return amount; }
    bool showsUnitCards() const override { return false; }
};
