// An endless run that can be continued: the player's units, the cards left and the wave reached.
#pragma once

#include "game/core/singleton.h"

class cEndlessSave {
public:
    void saveFormation();
    void loadFormation();  // onto the field, and into the hand

    bool isNew() const;  // there is none
    int getWaveSave() const;
    int getCardLeft() const;
    void clearSave();
};
