#include "game/screens/spells/bag_items.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/data_json.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/spells/item_ig.h"
#include "game/screens/spells/dialog_confirm_buy_item.h"
#include "game/screens/spells/dialog_select_item.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

static cUserItem& items() {
    return *cSingleton<cUserItem>::GetInstance();
}

static void wire(Node* node, const std::string& path, std::function<void()> press) {
    if (auto* button = node->find<Widget>(path))
        button->onClick([press = std::move(press)] {
            cSound::playClick();
            press();
        });
}

namespace BAG_ITEM {
// --- The chosen item

void cItemDetail::onAdd() {
    owner()->setVisible(false);
    wire(owner(), "btnSel", [this] {
        if (auto callback = _callBackSelect) callback(this);
    });
    wire(owner(), "btnBuyItem", [this] { buy(); });
}

void cItemDetail::setItemId(const std::string& id) {
    _itemId = id;
    owner()->setVisible(true);
    cItemIG item(id);
    _price = item.getBuyPrice();
    setPartPicture(owner(), "btnBuyItem/sprPrice", _price.getSimpleIconUrl());
    setPartText(owner(), "btnBuyItem/lblPrice", cUtils::ConvertDotNumber(_price._amount, "."));
    if (auto* label = owner()->find<Text>("btnBuyItem/lblPrice"))
        label->setTextColor(_price.isCanBuy(1) ? colours::kWhite : colours::kRed);
    setPartText(owner(), "lblName", item.getName());
    if (auto* label = owner()->find<Text>("lblDesc")) label->setMarkedText(item.getDesc());
    if (auto* button = owner()->find<Widget>("btnSel")) {
        button->setEnabled(!items().isItemUsing(id));
        button->setBright(!items().isItemUsing(id));
    }
}

void cItemDetail::buy() {
    if (!_price.isCanBuy(1)) return _price.showNotMoney();
    auto* dialog = cDialog::createDialog<cDialogConfirmBuyItem>();
    dialog->setItemId(_itemId);
    dialog->_callBackBuy = [self = Weak(this)] {
        if (!self) return;
        if (auto callback = self->_callBackBuy) callback();
    };
}

// --- The slots

Node* cListItemUsing::slot(int index, const char* part) const {
    return owner()->find(format("slot_item_%d/slot_unlock/%s", index, part));
}

void cListItemUsing::onAdd() {
    for (int i = 0; i < cUserItem::kSlots; ++i) {
        wire(owner(), format("slot_item_%d/slot_unlock/touch", i), [this, i] {
            if (!_waiting.empty()) fill(i, _waiting);
        });
        wire(owner(), format("slot_item_%d/slot_unlock/btnChange", i), [this, i] { askForItem(i); });
    }
    refesh();
}

void cListItemUsing::refesh() {
    for (int i = 0; i < cUserItem::kSlots; ++i) {
        std::string id = items().getItemUsing(i);
        cItemIG item(id);
        if (!id.empty() && !item.isValid()) items().setItemInSlot(i, "");
        Node *icon = slot(i, "mark_ic"), *count = slot(i, "lblNum");
        if (icon) icon->setVisible(item.isValid());
        if (count) count->setVisible(item.isValid());
        if (!item.isValid() || !icon || !count) continue;
        setPartPicture(icon, "icon", item.getIconUrl());
        static_cast<Text*>(count)->setText(std::to_string(items().getItemNum(id)));
    }
}

void cListItemUsing::fill(int index, const std::string& id) {
    items().setItemInSlot(index, id);
    refesh();
    if (auto callback = _callBackChange) callback();
}

void cListItemUsing::askForItem(int index) {
    auto* dialog = cDialog::createDialog<cDialogSelectItem>();
    dialog->_callBackSelect = [self = Weak(this), index](const std::string& id) {
        if (self && !id.empty()) self->fill(index, id);
    };
    if (Node* place = slot(index, "touch")) dialog->setPosShow(dialog->toNode(place->worldPosition()));
}

// --- The list

void cItemBuy::onAdd() {
    auto* touch = owner()->find<Widget>("btnTouch");
    if (!touch) return;
    owner()->setSize(touch->size());
    touch->onClick([this] {
        cSound::playClick();
        if (auto callback = _callBackSelect) callback(this);
    });
}

void cItemBuy::setItem(const std::string& id) {
    _itemId = id;
    setPartPicture(owner(), "sprItem", cItemIG(id).getIconUrl());
    setPartText(owner(), "lblNum", std::to_string(items().getItemNum(id)));
}

void cItemBuy::setSelect(bool isSelected) {
    showPart(owner(), "ic_select", isSelected);
}

void cListItemBuy::loadListItems() {
    bool isNew = owner()->children().empty();
    size_t place = 0;
    for (const ulo::Json& item : cDataJson::getJson(json_items)) {
        if (isNew) {
            owner()->addChild(layouts().createOnlyNodeWithURL("nodes/item_select.csb"));
            auto* entry = owner()->children().back()->obtain<cItemBuy>();
            entry->setSelect(false);
            entry->_callBackSelect = [this](cItemBuy* chosen) { selectItem(chosen); };
        }
        owner()->children()[place++]->obtain<cItemBuy>()->setItem(std::string(item.getKeyName()));
    }
    if (!isNew || place == 0) return;
    cGameUtils::reArrangeHorizontal(owner(), {}, 0, 0);
    selectItem(owner()->children().front()->obtain<cItemBuy>());
}

void cListItemBuy::selectItem(cItemBuy* entry) {
    if (_selected) _selected->setSelect(false);
    _selected = entry;
    entry->setSelect(true);
    if (_detail) _detail->setItemId(entry->getItemId());
}
}
