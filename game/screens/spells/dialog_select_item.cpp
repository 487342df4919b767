#include "game/screens/spells/dialog_select_item.h"

#include "engine/widgets/scroll_view.h"
#include "game/rules/spells/user_item.h"
#include "game/screens/spells/bag_items.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

void cDialogSelectItem::onEnter() {
    cDialog::onEnter();
    for (const char* path : {"bg", "root/root/btnClose"}) onPressAlways(path, [this] { choose(""); });
    addItems();
}

void cDialogSelectItem::addItems() {
    auto* list = getUI()->find<ScrollView>("root/root/list_item");
    if (!list) return;
    auto* items = cSingleton<cUserItem>::GetInstance();
    for (const std::string& id : items->getListAll()) {
        if (items->getItemNum(id) < 1 || items->isItemUsing(id)) continue;
        list->addChild(layouts().createOnlyNodeWithURL("nodes/item_select.csb"));
        auto* entry = list->children().back()->obtain<BAG_ITEM::cItemBuy>();
        entry->setSelect(false);
        entry->setItem(id);
        entry->_callBackSelect = [this](BAG_ITEM::cItemBuy* chosen) { choose(chosen->getItemId()); };
    }
    cGameUtils::reArrangeHorizontal(list, {}, 0, 0);
    showPart(getUI(), "root/root/lblEmpty", list->children().empty());
}

void cDialogSelectItem::setPosShow(Vec2 position) {
    getActionUI()->playActionNoLoop("show");
    if (Node* panel = getUI()->find("root")) panel->setPosition(position);
}

void cDialogSelectItem::choose(const std::string& itemId) {
    if (isHiding()) return;
    if (auto callback = _callBackSelect) callback(itemId);
    hide();
}
