#include "game/screens/season/dialog_confirm_finish.h"

#include "engine/widgets/text.h"
#include "game/ui/layout_parts.h"

static constexpr const char* kConfirm = "root/btnConfirm";

void cDialogConfirmFinish::onEnter() {
    cDialog::onEnter();
    onPress("root/btnClose", [this] { hide(); });
    onPress(kConfirm, [this] {
        _callBackClose = {};
        if (_callBackConfirm) _callBackConfirm(getUI()->find<Widget>(kConfirm));
        hide();
    });
    show();
}

void cDialogConfirmFinish::setText(const std::string& text) {
    if (auto* label = getUI()->find<Text>("root/lblContent")) label->setMarkedText(text);
}

void cDialogConfirmFinish::setPrice(int price) {
    setPartText(getUI(), std::string(kConfirm) + "/price_diamond/lblPrice", std::to_string(price));
}
