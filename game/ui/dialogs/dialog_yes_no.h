// A question that is answered at once, also while the dialog still comes.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogYesNo : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_confirm.csb"); }
    void onEnter() override;

    void setText(const std::string& text);  // may have colour marks

    Callback _callBackCancel, _callBackConfirm;
};
