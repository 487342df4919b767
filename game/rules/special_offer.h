// Offers that come when they are needed, such as after lost battles.
#pragma once

#include "game/core/singleton.h"

class cSpecialOffer : public DroppedAtReload {
public:
    int getLoseContinue() const { return _loseContinue; }  // lost campaign battles since the last won one
    void setLoseContinue(int count) { _loseContinue = count; }

private:
    int _loseContinue = 0;
};
