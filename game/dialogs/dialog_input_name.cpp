/*
 * Reads a name from a text field and hands it to the opener's callback. An empty name, or a layout
 * without the field, brings a red message instead.
 */
#include "game/dialogs/dialog_input_name.h"

#include "engine/widgets/text_field.h"
#include "game/core/game_utils.h"
#include "game/core/text.h"
#include "game/core/utils.h"

void cDialogInputName::onEnter() {
    cDialog::onEnter();
    setZ(99999);
    onPress("root/btnCancel", [this] { hide(); });
    onPressAlways("root/btnConfirm", [this] { confirm(); });
    show();
    cUtils::autoAlignment(this);
}

void cDialogInputName::confirm() {
    constexpr Color kRed{255, 0, 0};
    auto* field = getUI()->find<TextField>("root/lblUserName");
    std::string name = field ? field->value() : "";
    if (name.empty())
        cGameUtils::showSpamText(cText::getText(text_main, "txt_input_your_name"), kRed);
    else if (auto callback = _callBackName)
        callback(name);
    // The dialog goes in both cases, so after an empty name it must be opened again.
    removeFromParent();
}
