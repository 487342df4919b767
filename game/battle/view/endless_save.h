// An endless run that can be continued.
#pragma once

#include "game/core/singleton.h"

class cEndlessSave {
public:
    bool isNew() const;  // there is none
    int getWaveSave() const;
    void clearSave();
};
