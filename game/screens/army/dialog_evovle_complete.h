// Celebrates an army that has evolved.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cArmyData;

class cDialogEvovleComplete : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_evovle_completed.csb"); }
    void onEnter() override;

    void loadArmy(const cArmyData* army);
};
