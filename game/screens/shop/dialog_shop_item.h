// The shop: one list with all that is for sale. The wallet stays above it.
#pragma once

#include "game/ui/dialogs/page.h"

class cMarketDetail;
class cShopUIItems;
class cUnitContent;
class ScrollView;

class cDialogShopItem : public Page {
public:
    cDialogShopItem() : Page({.wallet = true}) {}
    static void open();

    bool init() { return cDialog::init("dialogs/dialog_shop_1.csb"); }
    void onEnter() override;
    void onExit() override;

    void scrollToGold();
    void scrollToDiamond();
    void loadSpecialOffer();  // those that the player may still buy
    void playGiftDetail(const cUnitContent& item);
    Node* getBtnClaimAdFree() const;  // null once the free deal is gone
    void setFreeDeal();               // which takes no ad then

private:
    void addShelves();
    void scrollTo(const char* shelf);

    Weak<ScrollView> _list;
    Weak<cShopUIItems> _deals;
    Weak<cMarketDetail> _detail;
};
