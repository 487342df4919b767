// Gold zombies that gather where endless battles begin: one after the other, up to as many as the waves that
// the player has reached.
#pragma once

#include "game/core/singleton.h"
#include "game/rules/goods/unit_content.h"

class cWaveGoldEndless : public DroppedAtReload {
public:
    cWaveGoldEndless();

    int getMaxZombies() const;
    int getCurZombiesAvail() const;
    int getTimeLeftRefesh() const;  // seconds until the next one comes; 0 when none is missing
    void setMaxZombies(int count);  // never fewer than before
    void addMoreZombies(int count);
    void checkZombies();  // brings those that have come meanwhile, and reminds the player when all are there
    int getGold() const;  // of all that wait
    // Gives so many times their gold. They are gone with it, so that nobody is paid twice.
    cUnitContent takeGold(int factor);
    void clearAllZombies();

private:
    void remind() const;

    int _refillSeconds;
};
