// Turns chests into rewards: fixed ones, money that grows with the campaign, and some that are drawn by
// rarity.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/content/unit_content.h"
#include "game/core/json.h"
#include "game/core/singleton.h"

class cSheetData;

// Reached through cSingleton<cChestSystem>.
class cChestSystem : public DroppedAtReload {
public:
    cChestSystem();

    // What one opening brings; `chest` is its record in the chest table. Doubling reaches the money alone.
    std::vector<cUnitContent> getListUnitContentChest(const ulo::Json& chest, bool isDoubled) const;

private:
    cUnitContent draw(int rarity) const;

    std::map<std::string, std::vector<const cSheetData*>> _rewards;  // by name of the rarity
};
