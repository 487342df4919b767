// Stands between two waves of an endless battle: on to the next one, or stop and collect.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogContinueEndless : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_next_endless.csb"); }
    void onEnter() override;
    void onKeyRelease() override;  // stops

    Callback _callBackBtnClose, _callBackNext;

private:
    void answer(const Callback& callback);
};
