// Turns chests into rewards. Plain ones bring fixed things, money that grows with the campaign, and some that
// are drawn by rarity; those of recruits bring what the player has a use for.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/core/json.h"
#include "game/core/singleton.h"
#include "game/rules/goods/unit_content.h"

class cSheetData;

// A reward that a chest may hold. It keeps the amount in which it was drawn last.
class cChestUnit : public cUnitContent {
public:
    explicit cChestUnit(const cSheetData& row);
    cUnitContent getUnitContent();  // in a new amount

private:
    int _min, _max, _rarity;
};

struct cChestRarity {
    cUnitContent getRandom();             // invalid when there is none
    std::vector<cChestUnit*> getOfUse();  // to this player

    std::vector<cChestUnit> _list;
};

struct cChestChance {
    cUnitContent reward;  // amount 0: the player has to get further first
    float percent;
};

// Reached through cSingleton<cChestSystem>.
class cChestSystem : public DroppedAtReload {
public:
    cChestSystem();

    // What one opening brings; `chest` is its record in the chest table. Doubling reaches the money alone.
    std::vector<cUnitContent> getListUnitContentChest(const ulo::Json& chest, bool isDoubled);
    // The same for chests of recruits, with one new cat at most.
    std::vector<cUnitContent> getListUnitContentChestArmy(const ulo::Json& chest) const;
    // How likely each thing is for one of its slots.
    std::vector<cChestChance> getListUnitChestValid(const ulo::Json& chest);
    // All that a chest of recruits may bring this player now, then what it will bring later.
    std::vector<cChestChance> getListUnitChestArmyValid(const ulo::Json& chest) const;

    cChestRarity& getChestRarity(int rarity);
    cUnitContent getGiftChest(int rarity) { return getChestRarity(rarity).getRandom(); }

private:
    std::map<std::string, cChestRarity> _rarities;  // by name
};

namespace cGameUtils {
void cheatChestGift();  // for developers: writes a thousand openings of a chest into a file
}
