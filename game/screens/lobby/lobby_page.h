// Where a button or a building of the lobby leads. Each bar and the map have a table of them.
#pragma once

#include <string>

#include "game/rules/campaign/unlock_feature.h"
#include "game/screens/shop/dialog_shop_item.h"

struct cLobbyPage {
    static constexpr int ALWAYS = -1;

    int feature;     // of eFeature, or ALWAYS
    void (*open)();  // null: the page is still to come, and its place looks locked until then

    bool isOpen() const;
    std::string getOpening() const;  // when it opens, in a word or two
    void enter() const;              // or tells the player why not
};

constexpr cLobbyPage kShopPage{feature_shop, &cDialogShopItem::open};
