// A message with one button.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogClose : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_close.csb"); }
    void onEnter() override;
    void onKeyRelease() override;

    void setContent(const std::string& text);  // may have colour marks

    Callback _callBackBtnClose;

private:
    void leave();
};
