// What the battle pass brings; with its price, or the days that it still lasts.
#pragma once

#include "game/core/singleton.h"
#include "game/ui/dialogs/dialog.h"

class cDialogBattlePass : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_battle_pass.csb"); }
    void onEnter() override;

    inline static OfThisRun<bool> _isShowed = false;
    static bool isWanted();  // the lobby offers it once
};
