#include "game/ui/dialogs/dialog_power_up.h"

#include "engine/widgets/text.h"
#include "game/ui/layout_parts.h"

void cDialogPowerUp::onEnter() {
    cDialog::onEnter();
    auto wire = [this](const char* button, Callback cDialogPowerUp::*answer) {
        onPressAlways(button, [this, answer] {
            if (auto callback = this->*answer) callback();
            hide();
        });
    };
    wire("root/btnClose", &cDialogPowerUp::_callBackClose);
    wire("root/btnConfirm", &cDialogPowerUp::_callBackConfirm);
    show();
}

void cDialogPowerUp::setText(const std::string& content, int price) {
    if (auto* label = getUI()->find<Text>("root/lblContent")) label->setMarkedText(content);
    setPartText(getUI(), "root/btnConfirm/lblPrice", std::to_string(price));
}
