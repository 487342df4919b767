// Takes a gift code. The server knows what it is worth: see cHttpServer::requestGiftCode.
#pragma once

#include "game/ui/dialogs/dialog.h"

class TextField;

class cDialogCode : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_code.csb"); }
    void onEnter() override;

private:
    void send();

    Weak<TextField> _fieldCode;
};
