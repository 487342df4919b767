#include "game/screens/spells/dialog_confirm_buy_item.h"

#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/rules/spells/item_ig.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"

void cDialogConfirmBuyItem::onEnter() {
    cDialog::onEnter();
    onPressAlways("root/btnCancel", [this] { hide(); });
    onPressAlways("root/btnBuyItem", [this] { buyItem(); });
    onPressAlways("root/btnMinus", [this] { descreaseNum(); });
    onPressAlways("root/btnPlus", [this] { increaseNum(); });
    show();
}

void cDialogConfirmBuyItem::setItemId(const std::string& id) {
    _itemId = id;
    cItemIG item(id);
    _price = item.getBuyPrice();
    setPartPicture(getUI(), "root/icon", item.getIconUrl());
    setPartText(getUI(), "root/lblName", item.getName());
    setPartPicture(getUI(), "root/btnBuyItem/icon", _price.getPriceIconUrl());
    setCurNum(1);
}

void cDialogConfirmBuyItem::setCurNum(int count) {
    _count = count;
    setPartText(getUI(), "root/lblItems", std::to_string(count));
    Node* button = getUI()->find("root/btnBuyItem");
    Node* icon = button ? button->find("icon") : nullptr;
    auto* label = button ? button->find<Text>("lblPrice") : nullptr;
    if (!icon || !label) return;
    label->setText(cUtils::ConvertDotNumber(int64_t(_price._amount) * count, "."));
    label->setTextColor(count == 0 || _price.isCanBuy(count) ? colours::kWhite : colours::kRed);
    centerTogether(button, icon, icon->size().width, label);
}

void cDialogConfirmBuyItem::increaseNum() {
    constexpr int kMost = 100;
    if (_count < kMost) setCurNum(_count + 1);
}

void cDialogConfirmBuyItem::descreaseNum() {
    if (_count > 0) setCurNum(_count - 1);
}

void cDialogConfirmBuyItem::buyItem() {
    if (_count > 0 && !cItemIG(_itemId).buy(_count)) return;
    if (auto callback = _callBackBuy) callback();
    hide();
}
