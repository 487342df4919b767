// The opponent in the arena: does what another player once did, first in the same time, then again and again
// as fast as mana and the number of units allow.
#pragma once

#include <string_view>
#include <vector>

#include "game/battle/field/ai_tracking.h"

class cManaBar;

class cAILogic {
public:
    void load(std::string_view actions);                // of cAITracking::getDataSave()
    void setRules(const cManaBar& mana, int armySlot);  // as much mana as the player has now
    void addMana(int amount);                           // of a spell
    void onUpdate(float dt);

    void setManaMultiplier(float factor) { _manaMultiplier = factor; }
    void setActionBudget(int actions) { _actionBudget = actions; }  // so many more, and no mana after that

private:
    bool isDue(const cTrackingDrop& action) const;
    void act();
    void leaveOutTooDear();

    std::vector<cTrackingDrop> _records;
    size_t _index = 0;
    bool _isFirstPass = true;
    float _replayClock = 0;  // seconds of the recorded battle
    float _coolDown = 0;     // until the next action
    float _mana = 0, _manaRegen = 0, _manaMultiplier = 1;
    int _manaMax = 0, _armySlot = 0;
    int _actionBudget = -1;  // without a limit
};
