// Asks for the player's name, and suggests one.
#pragma once

#include "game/ui/dialogs/dialog.h"

class TextField;

class cDialogInputName : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_input_name.csb"); }
    void onEnter() override;

    void setBuyInput();                  // another one costs diamonds
    void updateNameDefault(bool renew);  // else the suggestion of last time

    Callback _callBackName;  // the player has it

private:
    std::string typedName() const;  // or the player is told that it is missing
    void confirm();
    void buy();

    Weak<TextField> _fieldName;
};
