// Battle items: bought here, and put into the slots of the battle's spell bar.
#pragma once

#include <string>

#include "game/ui/dialogs/page.h"

namespace BAG_ITEM {
class cItemDetail;
class cListItemBuy;
class cListItemUsing;
}

class cDialogBag : public Page {
public:
    cDialogBag() : Page({.wallet = true}) {}
    bool init();
    void onEnter() override;
    void onExit() override;
    cDialog* reload() override;

private:
    void waitForSlot(const std::string& itemId);  // "" ends it

    Weak<BAG_ITEM::cListItemUsing> _slots;
    Weak<BAG_ITEM::cListItemBuy> _list;
    Weak<BAG_ITEM::cItemDetail> _detail;
};
