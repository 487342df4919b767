// Shows any reward on its node, with its count: the icon of shops, offers and dialogs.
#pragma once

#include <string>

#include "engine/widgets/text.h"
#include "game/rules/goods/unit_content.h"

class cGiftNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cGiftNode";
    cGiftNode() { setName(COMPONENT_NAME); }

    void loadGift(const cUnitContent& gift, bool animate, float scale);  // animated, money counts up
    void loadOnlyGift(const cUnitContent& gift);                         // without count and frame
    void setScaleLblValue(float scale);

private:
    Node* openLayout(const std::string& suffix, float scale);
    void loadNodeGift(Node* layout) const;
    void showMoney(bool animate);
    void showCards(Node* layout, bool animate) const;

    cUnitContent _gift;
    Weak<Text> _lblValue;  // of the layout with a count
};
