// Counts the player's units on the field that were placed by cards, against how many there may be.
#pragma once

#include "engine/scene/component.h"

class cArmyLimit : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cArmyLimit";

    cArmyLimit() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void setArmyLimit(int limit);
    void setCurArmy(int count);
    int getCurArmy() const { return _curArmy; }
    int getLimit() const { return _limit; }
    void increaseArmy() { setCurArmy(_curArmy + 1); }
    void decreaseArmy() { setCurArmy(_curArmy - 1); }
    bool isFull() const { return _curArmy >= _limit; }

private:
    int _curArmy = 0, _limit = 0;
};
