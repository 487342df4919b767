// Asks the player for a name, and suggests one. Who opens it stores the name.
#pragma once

#include "game/ui/dialogs/dialog.h"

class TextField;

class cDialogInputName : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_input_name.csb"); }
    void onEnter() override;

    void setBuyInput();                  // the name costs diamonds
    void updateNameDefault(bool renew);  // else the suggestion of last time

    std::function<void(const std::string&)> _callBackName;

private:
    std::string typedName() const;  // or the player is told that it is missing
    void confirm();
    void buy();

    Weak<TextField> _fieldName;
};
