// One offer in the shop's first row, in the look that its record names: a layout of its own, whose parts are
// filled as far as it has them.
#pragma once

#include <string>

#include "engine/scene/node.h"

class cListUnitContent;
class cShopItemUI;

class cSpecialOfferNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cSpecialOfferNode";
    cSpecialOfferNode() { setName(COMPONENT_NAME); }

    static Node* createNode(const std::string& group, const std::string& offerId);  // the caller adds it

private:
    void setUI(const std::string& group, const std::string& offerId);
    void showArmy(const std::string& id);
    void showGifts(const cListUnitContent& gifts, size_t first);
    void showContents();
    void countDown();
    bool openPage();

    std::string _group, _offerId;
    Weak<cShopItemUI> _card;
};
