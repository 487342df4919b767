// Asks the player for a name. Who opens it stores the name.
#pragma once

#include "game/dialogs/dialog.h"

class cDialogInputName : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_input_name.csb"); }
    void onEnter() override;

    std::function<void(const std::string&)> _callBackName;

private:
    void confirm();
};
