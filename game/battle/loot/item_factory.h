// Mana that lies on the battlefield for a moment. It reaches the player by itself, and at once when it is
// touched.
#pragma once

#include <vector>

#include "engine/scene/node.h"

class cItem : public Node {
public:
    enum Kind { MANA, GOLD };

    explicit cItem(int itemId);
    int getItemID() const { return _itemId; }
    virtual const char* getDesc() const { return "Item"; }
    virtual void acquire() {}

    int _value = 0;

private:
    int _itemId;
};

class cManaBonus : public cItem {
public:
    cManaBonus() : cItem(MANA) {}
    const char* getDesc() const override { return "Mana"; }
    void acquire() override;  // also beyond the gauge's end
};

class cItemFactory {
public:
    void addItem(cItem* item, Vec2 at);  // jumps out there
    void onTouchBegin(Vec2 point);       // in the world; takes the first one there
    void acquireAllItems();

private:
    void take(cItem* item);

    std::vector<Ref<cItem>> _items;
};
