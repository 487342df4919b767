// The parts of the page where battle items are bought and put into the slots of the battle's spell bar.
#pragma once

#include <array>
#include <functional>
#include <string>

#include "engine/scene/node.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/spells/user_item.h"

namespace BAG_ITEM {
// The chosen item: what it does and costs, and the way into a slot.
class cItemDetail : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cItemDetail";
    cItemDetail() { setName(COMPONENT_NAME); }

    void setItemId(const std::string& id);
    const std::string& getItemId() const { return _itemId; }

    std::function<void(cItemDetail*)> _callBackSelect;  // the player wants it in a slot
    std::function<void()> _callBackBuy;                 // there is more of it

    void onAdd() override;

private:
    void buy();

    std::string _itemId;
    cUnitContent _price;
};

// The three slots. A tap fills one with the item that waits, if there is one.
class cListItemUsing : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cListItemUsing";
    cListItemUsing() { setName(COMPONENT_NAME); }

    void refesh();
    void setItemToSelect(const std::string& id) { _waiting = id; }

    std::function<void()> _callBackChange;

    void onAdd() override;

private:
    Node* slot(int index, const char* part) const;
    void fill(int index, const std::string& id);
    void askForItem(int index);

    std::string _waiting;
};

// One item of the list.
class cItemBuy : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cItemBuy";
    cItemBuy() { setName(COMPONENT_NAME); }

    void setItem(const std::string& id);  // with how many the player has
    void setSelect(bool isSelected);
    const std::string& getItemId() const { return _itemId; }

    std::function<void(cItemBuy*)> _callBackSelect;

    void onAdd() override;

private:
    std::string _itemId;
};

// All items there are.
class cListItemBuy : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cListItemBuy";
    cListItemBuy() { setName(COMPONENT_NAME); }

    void setItemDetail(cItemDetail* detail) { _detail = detail; }  // first of all
    void loadListItems();                                          // anew, where they are there already
    void selectItem(cItemBuy* entry);

private:
    Weak<cItemDetail> _detail;
    Weak<cItemBuy> _selected;
};
}
