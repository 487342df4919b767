// The player's own level, apart from those of the armies: what it takes, and what it brings to the battle.
#pragma once

#include <array>

#include "game/core/expo_value.h"
#include "game/core/singleton.h"

class cUserLevel : public DroppedAtReload {
public:
    cUserLevel();
    void onFirstUse() { checkNotify(); }  // who hears of it may ask for the level

    int getCurLevel() const;  // from 1
    int getCurExp() const;
    int getExpRequire() const;
    bool isMaxLevel() const { return getCurLevel() >= _levelMax; }

    // One level at most; the rest stays for the next call. Sends "exp_acquire" and "level_up_exp".
    void addExp(int amount);
    void addExpArmyLvlUP() { addExp(_expArmyLevelUp); }
    void addExpArmyUnlock(int armyLevel) { addExp(int(_expArmyUnlock.getValue(armyLevel))); }
    void addExpSpellUp(int itemLevel) { addExp(int(_expSpellUp.getValue(itemLevel))); }
    void addExpArmyEvovle(int step);  // 0 to 3

    // --- For the battle. The next ones are -1 at the end of the table.
    int getManaMax() const { return _manaMax; }
    int getArmySize() const { return _armySize; }
    float getManaRegen() const { return _manaRegen; }  // a second
    int getNextManaMax() const;
    int getNextArmySize() const;
    float getNextManaRegen() const;
    void checkStats();  // takes them from the current level

    // --- Each level has a gift, and another one for holders of the battle pass. Gifts count from 0.
    bool isCanClaimed(int gift) const { return getCurLevel() > gift; }
    bool isGiftClaimed(int gift, bool battlePass) const;
    void setGiftClaimed(int gift, bool battlePass);
    void checkNotify();  // sends "UpdateNotifyUserLevel" when the next one changes
    bool hasGiftToClaim() const { return _hasGiftToClaim; }

    // --- What the lobby has yet to show
    bool getIsUserLevelUp() const { return _isUserLevelUp; }
    void setIsUserLevelUp(bool isLevelUp) { _isUserLevelUp = isLevelUp; }
    int _expPendingEffect = 0;

private:
    cExpoValue _expRequire, _expArmyUnlock, _expSpellUp;
    int _expArmyLevelUp, _levelMax;
    std::array<int, 4> _expArmyEvolve{};
    int _manaMax = 0, _armySize = 0;
    float _manaRegen = 0;
    bool _hasGiftToClaim = false, _isUserLevelUp = false;
};
