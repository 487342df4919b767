// The player in the arena, and the battle pass.
#pragma once

#include "game/core/singleton.h"

class cPvPUser : public DroppedAtReload {
public:
    bool isBattlePass() const;
    void buyBattlePass();  // the price has been paid. Sends "buy_battle_pass"
    void endBattlePass();
    void checkEndBattlePass();  // ends one whose time has come, and the skipping of ads with it
    int getWinPoint() const;
};
