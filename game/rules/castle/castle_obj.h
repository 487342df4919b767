// The player's castle: its level, what the next one costs, and the armies on its walls. Levels count from 0
// here, and from 1 on the screen.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/core/expo_value.h"
#include "game/core/singleton.h"

class cListUnitContent;

class cCastleObj : public DroppedAtReload {
public:
    cCastleObj();
    ~cCastleObj();
    void onFirstUse();  // a new player's walls are empty

    int getCurLevel() const;
    // Level -1 is the current one.
    int getHealth(int level = -1) const { return valueAt(_health, level); }
    int getArmor(int level = -1) const { return valueAt(_armor, level); }
    int getArmorMagic(int level = -1) const { return valueAt(_armorMagic, level); }
    int getNextHealth() const { return getHealth(getCurLevel() + 1); }
    int getNextArmor() const { return getArmor(getCurLevel() + 1); }

    // --- Castle materials: wood, plank, stone, iron
    int getMaterialNum(const std::string& id) const;
    void increaseMaterial(const std::string& id, int64_t count);

    // --- Upgrades, by the level that they start from. Past the last level there is nothing to ask for.
    const cListUnitContent* getMaterialRequire(int level) const;
    int getNumMaterial() const;
    int getNumMaterialRequire(int level, const std::string& id) const;
    bool isMaterialNeed() const;  // all that the next upgrade asks for is there
    bool isNotify() const { return isMaterialNeed(); }
    void upgradeLevel();  // or tells the player what is missing

    // --- Three slots for armies, which open with the level, or for diamonds
    static constexpr int kSlots = 3;
    int getSlotUnlock() const;
    int getLevelRequire(int slot) const;  // counted from 1
    std::string getArmySel(int slot) const;
    void setArmy(int slot, const std::string& armyId);
    int getDiamonUnlock() const;  // for the next slot ahead of its level
    bool unlockSlot();

private:
    int valueAt(const cExpoValue& formula, int level) const;
    void placeOnWall(const std::string& newArmy);

    cExpoValue _health, _armor, _armorMagic;
    std::vector<cListUnitContent> _materialsNeed;
    std::vector<int> _expAcquire;
};
