// Asks whether something shall end at once, for diamonds. Its opener takes them. An answer closes it after
// its callback; the back key closes it without one.
#pragma once

#include <functional>

#include "game/ui/dialogs/dialog.h"

class Widget;

class cDialogConfirmFinish : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_confirm_finish.csb"); }
    void onEnter() override;

    void setText(const std::string& text);  // may have colour marks
    void setPrice(int price);

    Callback _callBackClose;
    std::function<void(Widget* button)> _callBackConfirm;
};
