#include "game/ui/dialogs/dialog_yes_no.h"

#include "engine/widgets/text.h"

void cDialogYesNo::onEnter() {
    cDialog::onEnter();
    for (auto [button, answer] : {std::pair{"root/btnCancel", &cDialogYesNo::_callBackCancel},
                                  {"root/btnConfirm", &cDialogYesNo::_callBackConfirm}}) {
        onPressAlways(button, [this, answer = answer] {
            if (auto callback = this->*answer) callback();
            hide();
        });
    }
    show();
}

void cDialogYesNo::setText(const std::string& text) {
    if (auto* label = getUI()->find<Text>("root/lblInfo")) label->setMarkedText(text);
}
