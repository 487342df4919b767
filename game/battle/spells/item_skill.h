// One place of the spell bar: a battle item that is ready again some time after each use.
#pragma once

#include <string>

#include "engine/scene/node.h"

class cNodeAction;

class cItemSkill : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cItemSkill";

    cItemSkill() { setName(COMPONENT_NAME); }
    void onAdd() override;
    void setItemID(const std::string& id);  // locked where the player has none of it
    void skipTime(float seconds);           // of its pause

    const std::string& getItemID() const { return _itemId; }
    bool isReady() const { return _hasItem && _elapsed >= _countDown; }
    bool isTouched(Vec2 point) const;  // of the world
    bool isImmediate() const;          // it needs no place to strike
    bool hasArea() const { return _hasArea; }
    void setSelect(bool isSelected);
    void usingItem(Vec2 point);  // of the battlefield; takes one from the bag

private:
    void doneCountDown();

    Weak<cNodeAction> _highlight;
    std::string _itemId;
    float _elapsed = 0, _countDown = 10;  // seconds; ten where the item names none
    bool _hasItem = false, _hasArea = false;
};
