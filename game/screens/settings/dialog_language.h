// Lets the player choose a language, which the next start takes. Who opens it may do more at once.
#pragma once

#include <array>

#include "game/ui/dialogs/dialog.h"

class cDialogLanguage : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_language.csb"); }
    void onEnter() override;

    void selectLanguage(int index);  // of cText::LIST_LANG
    void hideClose();                // a choice has to be made

    std::function<void(const std::string& code)> _callBackSelect;

private:
    void load();
    void confirm();
    Node* mark(int index) const;

    int _curLang = 0;
};
