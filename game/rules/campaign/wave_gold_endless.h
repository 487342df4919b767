// Gold zombies that gather where endless battles begin: one after the other, up to as many as the waves that
// the player has reached.
#pragma once

#include "game/core/singleton.h"

class cWaveGoldEndless : public DroppedAtReload {
public:
    cWaveGoldEndless();

    int getMaxZombies() const;
    int getCurZombiesAvail() const;
    int getTimeLeftRefesh() const;  // seconds until the next one comes; 0 when none is missing
    void setMaxZombies(int count);  // never fewer than before
    void addMoreZombies(int count);
    void checkZombies();  // brings those that have come meanwhile, and reminds the player when all are there
    void clearAllZombies();  // the player has taken their gold

private:
    void remind() const;

    int _refillSeconds;
};
