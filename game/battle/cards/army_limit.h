// Counts the player's units on the field that were placed by cards, against how many there may be.
#pragma once

#include "engine/scene/node.h"

class cNodeAction;

class cArmyLimit : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cArmyLimit";

    cArmyLimit() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void setArmyLimit(int limit);
    void effectIncreaseSlot() { setArmyLimit(_limit + 1); }
    void setCurArmy(int count);
    int getCurArmy() const { return _curArmy; }
    int getLimit() const { return _limit; }
    void increaseArmy() { changeArmy(1); }
    void decreaseArmy() { changeArmy(-1); }
    bool isFull() const { return _curArmy >= _limit; }
    Vec2 getWorldPos() const { return owner()->worldPosition(); }

private:
    void changeArmy(int by);

    Weak<cNodeAction> _action;
    int _curArmy = 0, _limit = 0;
};
