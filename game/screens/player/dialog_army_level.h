// The player's own level: what the next one brings to the battle, and the gifts of all levels.
#pragma once

#include "game/ui/dialogs/page.h"

class cDialogArmyLevel : public Page {
public:
    bool init() { return cDialog::init("dialogs/dialog_army_level.csb"); }
    void onEnter() override;
    void onExit() override;

private:
    void showLevel();
};
