#include "game/screens/spells/dialog_bag.h"

#include "game/screens/spells/bag_items.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/layout_parts.h"

bool cDialogBag::init() {
    setID(screen_inventory);
    return cDialog::init("dialogs/dialog_bag_2.csb");
}

void cDialogBag::onEnter() {
    cDialog::onEnter();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_inventory]);
    onPressAlways("btnBack", [this] { hide(); });
    onPressAlways("dialog/bg_select_item", [this] { waitForSlot(""); });
    Node *slots = getUI()->find("dialog/cur_item"), *detail = getUI()->find("node_detail"),
         *list = getUI()->find("list_items/sc_items");
    if (slots && detail && list) {
        _slots = slots->obtain<BAG_ITEM::cListItemUsing>();
        _detail = detail->obtain<BAG_ITEM::cItemDetail>();
        _list = list->obtain<BAG_ITEM::cListItemBuy>();
        _slots->_callBackChange = [this] {
            waitForSlot("");
            _detail->setItemId(_detail->getItemId());
        };
        _detail->_callBackSelect = [this](auto* asked) { waitForSlot(asked->getItemId()); };
        _detail->_callBackBuy = [this] { reload(); };
        _list->setItemDetail(_detail);
        _list->loadListItems();
        waitForSlot("");
    }
    show();
}

void cDialogBag::onExit() {
    cDialog::onExit();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_lobby]);
}

cDialog* cDialogBag::reload() {
    if (!_list) return this;
    _list->loadListItems();
    _slots->refesh();
    _detail->setItemId(_detail->getItemId());
    return this;
}

void cDialogBag::waitForSlot(const std::string& itemId) {
    _slots->setItemToSelect(itemId);
    showPart(getUI(), "dialog/bg_select_item", !itemId.empty());
}
