// The salesman shows his four goods until the next ones come.
#pragma once

#include <array>

#include "game/rules/goods/unit_content.h"
#include "game/ui/dialogs/dialog.h"

class cCardSlotMarket;
class cMarketDetail;

class cDialogBlackMarket : public cDialog {
public:
    cDialogBlackMarket() : cDialog({.wallet = true}) {}
    bool init() { return cDialog::init("dialogs/dialog_black_market.csb"); }
    void onEnter() override;

    void playGiftDetail(const cUnitContent& gift);  // what it is good for

private:
    void loadSlots();
    void countDown();

    std::array<Weak<cCardSlotMarket>, 4> _cards;
    Weak<cMarketDetail> _detail;
};
