#include "game/ui/dialogs/dialog_power_up.h"

#include "engine/widgets/text.h"
#include "game/ui/layout_parts.h"

void cDialogPowerUp::onEnter() {
    cDialog::onEnter();
    onPressAlways("root/btnClose", [this] { hide(); });
    onPressAlways("root/btnConfirm", [this] {
        _callBackClose = {};
        if (auto callback = _callBackConfirm) callback();
        hide();
    });
    show();
}

void cDialogPowerUp::setText(const std::string& content, int price) {
    if (auto* label = getUI()->find<Text>("root/lblContent")) label->setMarkedText(content);
    setPartText(getUI(), "root/btnConfirm/lblPrice", std::to_string(price));
}
