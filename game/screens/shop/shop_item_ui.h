// A card of the shop: what it sells and for how much, or that it is gone and when it comes again.
#pragma once

#include <functional>

#include "engine/scene/node.h"
#include "game/rules/shop/sale.h"

class cShopItemUI : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cShopItemUI";
    cShopItemUI() { setName(COMPONENT_NAME); }

    // The sale is asked for anew at each look and each tap. A face hides what the goods are.
    void load(std::function<cSale()> getSale, const cUnitContent& face = {});
    void reload();
    static std::string getWords(const cUnitContent& gift);  // how many, or a chest's name

    std::function<bool()> _callBackClick;  // may refuse the tap
    // For dialogs that sell it: closes the sale, reports it, and brings the card up to date.
    std::function<void(const cUnitContent&)> closing(const cSale& sale);

    void onAdd() override;

private:
    void showGoods(const cSale& sale);
    void showPrice(const cSale& sale);
    void showSold(const cSale& sale);
    void buy();
    void lookInto(const cUnitContent& chest, const cSale& sale, bool isOnSale);

    std::function<cSale()> _getSale;
    cUnitContent _face;
};
