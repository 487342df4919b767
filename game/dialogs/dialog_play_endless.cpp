#include "game/dialogs/dialog_play_endless.h"

#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/services/qmx_ad_reward.h"

void cDialogPlayEndless::onEnter() {
    cDialog::onEnter();
    setZ(9999);
    auto wire = [this](const char* button, Callback cDialogPlayEndless::*slot) {
        onPress(button, [this, slot] {
            if (auto callback = this->*slot) callback();
            hide();
        });
    };
    wire("bg", &cDialogPlayEndless::_callBackCancel);
    wire("btnCancel", &cDialogPlayEndless::_callBackCancel);
    wire("root/btnClose", &cDialogPlayEndless::_callBackBtnClose);
    wire("root/btnConfirm", &cDialogPlayEndless::_callBackConfirm);
    if (auto* button = getUI()->find("btnCancel")) button->setVisible(false);
    show();
    cUtils::autoAlignment(this);
}

void cDialogPlayEndless::onExit() {
    cDialog::onExit();
    qmxAdReward::hideAdBanner();
}

void cDialogPlayEndless::setText(const std::string& text) {
    auto* label = getUI()->find<Text>("root/lblContent");
    if (!label) return;
    label->setMarkedText(text);
    label->setOverflow(Text::Overflow::Shrink);
}

void cDialogPlayEndless::setTitleConfirm(const std::string& text) {
    if (auto* title = getUI()->find<Text>("root/btnConfirm/lblTitle")) title->setText(text);
}

void cDialogPlayEndless::setTitleClose(const std::string& text) {
    if (auto* title = getUI()->find<Text>("root/btnClose/lblTitle")) title->setText(text);
}

void cDialogPlayEndless::setCallBackCancel(Callback callback) {
    if (auto* button = getUI()->find("btnCancel")) button->setVisible(true);
    _callBackCancel = std::move(callback);
}

void cDialogPlayEndless::setJustPlay() {
    if (auto* button = getUI()->find("root/btnClose")) button->setVisible(false);
    if (auto* button = getUI()->find("root/btnConfirm")) button->setX(0);
}
