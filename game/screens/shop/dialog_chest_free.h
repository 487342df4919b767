// Puts the shop's free chest before the player, else its free chest of recruits: for an ad, and each once a
// run.
#pragma once

#include "game/core/singleton.h"
#include "game/ui/dialogs/dialog.h"

class cDialogChestFree : public cDialog {
public:
    static bool isWanted();  // one of them waits, and has not been put forward yet
    inline static OfThisRun<bool> _isShowedChestFree = false, _isShowedChestArmy = false;

    bool init() { return cDialog::init("dialogs/dialog_chest_free.csb"); }
    void onEnter() override;

private:
    void checkShopChestFree();
    void showChest();
    void showChestArmy();
    void buy();

    bool _isArmy = false;
};
