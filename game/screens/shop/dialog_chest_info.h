// What may be in a chest, and how likely, before it is bought. The opener pays and grants.
#pragma once

#include "game/rules/goods/chest_system.h"
#include "game/screens/shop/dialog_confirm_buy.h"

class cDialogChestInfo : public cDialogConfirmBuy {
public:
    bool init() { return cDialog::init("dialogs/dialog_chest_info.csb"); }
    void onEnter() override;

    // The question that fits the goods: a single chest is looked into first.
    static cDialogConfirmBuy* ask(const cListUnitContent& goods, const cUnitContent& price);

    void showInfo(const cUnitContent& chest);  // also one of recruits
    // --- Then one of setPrice() and these. With an ad, the price that `_callBackBuy` gets is empty.
    void setPriceAds();
    void setInfo();  // it isn't for sale here

private:
    void loadGifts(const std::vector<cChestChance>& gifts);
};

// The chest of an offer stands open: the player gets just what it shows.
class cDialogChestInfo2 : public cDialogConfirmBuy {
public:
    bool init() { return cDialog::init("dialogs/dialog_chest_info_2.csb"); }

    void setGifts(const cUnitContent& chest, const cListUnitContent& contents);
};
