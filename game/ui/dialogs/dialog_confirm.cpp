#include "game/ui/dialogs/dialog_confirm.h"

#include "engine/widgets/text.h"

void cDialogConfirm::onEnter() {
    cDialog::onEnter();
    wire("btnCancel", &cDialogConfirm::_callBackCancel);
    wire("root/btnClose", &cDialogConfirm::_callBackBtnClose);
    wire("root/btnConfirm", &cDialogConfirm::_callBackConfirm);
    if (auto* button = getUI()->find("btnCancel")) button->setVisible(false);
    show();
}

void cDialogConfirm::wire(const char* button, Callback cDialogConfirm::* answer) {
    onPress(button, [this, answer] {
        if (auto callback = this->*answer) callback();
        hide();
    });
}

void cDialogConfirm::setText(const std::string& text) {
    auto* label = getUI()->find<Text>("root/lblContent");
    if (!label) return;
    label->setMarkedText(text);
    label->setOverflow(Text::Overflow::Shrink);
}

void cDialogConfirm::setTitleConfirm(const std::string& text) {
    if (auto* title = getUI()->find<Text>("root/btnConfirm/lblTitle")) title->setText(text);
}

void cDialogConfirm::setTitleClose(const std::string& text) {
    if (auto* title = getUI()->find<Text>("root/btnClose/lblTitle")) title->setText(text);
}

void cDialogConfirm::setCallBackCancel(Callback callback) {
    if (auto* button = getUI()->find("btnCancel")) button->setVisible(true);
    _callBackCancel = std::move(callback);
}
