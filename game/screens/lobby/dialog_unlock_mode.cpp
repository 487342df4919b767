#include "game/screens/lobby/dialog_unlock_mode.h"

#include "engine/scene/event.h"
#include "engine/widgets/widget.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

void cDialogUnlockMode::onEnter() {
    cDialog::onEnter();
    cSound::playSFX("sounds/sfx_level_up.mp3");
    if (auto* anywhere = getUI()->find<Widget>("bg")) anywhere->onClick([this] { leave(); });
    hideParts(getUI(), {"txtContinue"});
    _callBackShow = [this] {
        getActionUI()->playActionLoop("idle");
        showPart(getUI(), "txtContinue");
    };
    show();
}

void cDialogUnlockMode::setMode(const char* nameKey, const std::string& picture) {
    setPartPicture(getUI(), "root/Node/ic_endless", picture);
    setPartText(getUI(), "root/bg_name/lblName", cText::getText(text_ui, nameKey));
}

// Only once, and not before it has been seen.
void cDialogUnlockMode::leave() {
    Node* prompt = getUI()->find("txtContinue");
    if (!prompt || !prompt->isVisible() || isHiding()) return;
    cSound::playClick();
    prompt->setVisible(false);
    hide();
    if (_callBackContinue) _callBackContinue();
    sendEvent(event_notify, notify_tutorial);
}
