// The player's own level, apart from those of the armies.
#pragma once

#include "game/core/expo_value.h"
#include "game/core/singleton.h"

class cUserLevel : public DroppedAtReload {
public:
    cUserLevel();

    int getCurLevel() const;  // from 1
    int getCurExp() const;
    int getExpRequire() const;

    void addExp(int amount);  // one level at most; the rest stays for the next call
    void addExpArmyLvlUP() { addExp(_expArmyLevelUp); }
    void addExpArmyUnlock(int armyLevel) { addExp(int(_expArmyUnlock.getValue(armyLevel))); }

private:
    cExpoValue _expRequire, _expArmyUnlock;
    int _expArmyLevelUp;
};
