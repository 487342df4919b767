// Asks for the gold that ends all trainings at once. Paying is the opener's work.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogConfirmSkipTrain : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_confirm_upgrade.csb"); }
    void onEnter() override;

    void setGoldRequire(int64_t gold);
    Callback _callBackConfirm;

private:
    void confirm();

    int64_t _gold = 0;
};
