// Asks whether something shall end at once, for diamonds. Its opener takes them. It closes after a yes;
// `_callBackClose` tells of a no.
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

    std::function<void(Widget* button)> _callBackConfirm;
};
