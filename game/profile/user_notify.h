// The red dots and "new" marks that call for the player's attention.
#pragma once

#include <string>

#include "game/core/singleton.h"

class cUserNotify {
public:
    void checkNotify();           // which armies the player can improve; not saved by itself
    void setNewArmy(bool isNew);  // a new unit waits in the list
    void setNewUnlocked(const std::string& armyId, bool isNew);  // until its card has been played
};
