// An army's slots for gems. They open with its level, or sooner for crystals: cArmyData::unlockSlotGem().
#pragma once

#include <string>

class cArmyData;

struct GemSlots {
    static int openingLevel(int slot);
    static int price(int slot);  // in crystals
    static bool isOpen(const cArmyData& army, int slot);
    static int firstLocked(const cArmyData& army);              // within its allowance; -1 for none
    static std::string gemIn(const cArmyData& army, int slot);  // "" for none
};
