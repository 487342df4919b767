#include "game/ui/dialogs/dialog_close.h"

#include "engine/widgets/text.h"
#include "game/core/sound.h"

void cDialogClose::onEnter() {
    cDialog::onEnter();
    setZ(OVER_DIALOGS);
    onPress("root/btnClose", [this] { leave(); });
    show();
}

void cDialogClose::onKeyRelease() {
    if (isHiding()) return;
    cSound::playClick();
    leave();
}

void cDialogClose::leave() {
    if (auto callback = _callBackBtnClose) callback();
    hide();
}

void cDialogClose::setContent(const std::string& text) {
    auto* label = getUI()->find<Text>("root/lblContent");
    if (!label) return;
    label->setMarkedText(text);
    label->setOverflow(Text::Overflow::Shrink);
}
