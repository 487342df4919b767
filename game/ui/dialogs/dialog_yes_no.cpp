#include "game/ui/dialogs/dialog_yes_no.h"

#include "engine/widgets/text.h"
#include "game/core/utils.h"

void cDialogYesNo::onEnter() {
    cDialog::onEnter();
    setZ(OVER_WALLET);
    for (auto [button, answer] : {std::pair{"root/btnCancel", &cDialogYesNo::_callBackCancel},
                                  {"root/btnConfirm", &cDialogYesNo::_callBackConfirm}}) {
        onPressAlways(button, [this, answer = answer] {
            if (auto callback = this->*answer) callback();
            hide();
        });
    }
    cUtils::autoAlignment(this);
    show();
}

void cDialogYesNo::setText(const std::string& text) {
    if (auto* label = getUI()->find<Text>("root/lblInfo")) label->setMarkedText(text);
}
