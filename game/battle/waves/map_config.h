// What a special map changes about the battle.
#pragma once

#include "game/core/json.h"

class cMapConfig {
public:
    void load(const ulo::Json& config);  // most of it takes effect at once

    int _manaSize = -1, _armySize = -1, _summonsSlot = -1, _levelMerge = -1;  // -1 changes nothing
    int _healthCastle = -1, _armorCastle = -1;
    float _manaRegen = -1;
    bool _expArmy = true, _usingSlotCastle = true, _usingItem = true, _buyCardMana = true,
         _mergeDifference = true;
    const ulo::Json* _rollerConveyor = &ulo::Json::NOTHING;
    int _isUsingConveyor = -1;  // 1 once there is one

private:
    void apply() const;
};
