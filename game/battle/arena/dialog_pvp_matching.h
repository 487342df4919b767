// Shows both sides of an arena battle, then opens the battle's curtain.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogPvPMatching : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/pvp_matching.csb"); }
    void onEnter() override;
    void onKeyRelease() override {}  // nothing stops it

private:
    void countDown();
};
