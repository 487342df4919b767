// The player's own level: what the next one brings to the battle, and the gifts of all levels.
#pragma once

#include "game/ui/dialogs/page.h"

class Widget;

class cDialogArmyLevel : public Page {
public:
    bool init() { return cDialog::init("dialogs/dialog_army_level.csb"); }
    void onEnter() override;
    void onExit() override;

    Widget* getBtnClaim() const;  // of the first gift that can be claimed; or null

private:
    void showLevel();
};
