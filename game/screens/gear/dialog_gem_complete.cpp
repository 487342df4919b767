#include "game/screens/gear/dialog_gem_complete.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/rules/gear/gem.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

void cDialogGemComplete::onEnter() {
    cDialog::onEnter();
    qmxSDKv2::logScreen(format(SCREEN_NAME[screen_rune_merge], "Success!"));
    _callBackShow = [this] { getActionUI()->playActionLoop("idle"); };
    onPressAlways("bg", [this] {
        if (!getActionUI()->isPlaying("show")) hide();
    });
    show();
}

void cDialogGemComplete::onExit() {
    cDialog::onExit();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_army_info]);
}

void cDialogGemComplete::setGemId(const std::string& id) {
    cGem gem(id);
    if (Node* place = getUI()->find("root/node_gem")) gem.updateRender(place);
    setPartText(getUI(), "root/attr/lblTitle", gem.getGemName());
    if (auto* label = getUI()->find<Text>("root/attr/lblDesc")) label->setMarkedText(gem.getGemDesc());
}
