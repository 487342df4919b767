#include "game/ui/scene.h"

#include "engine/services/settings.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/ui/colours.h"
#include "game/ui/messages.h"
#include "game/ui/resources_ex.h"

sScene::sScene() {
    listen(Settings::kRefused, [](auto&) { warnUnlessSaved(); });
}

void sScene::warnUnlessSaved() {
    if (Settings::get().isRefused())
        cGameUtils::showWarning(cText::getText(text_main, "txt_save_refused"), colours::kRed);
}

void sScene::init(const std::string& layout) {
    if (layout.empty()) return;
    _layoutAction = layouts().createWithURL(layout);
    addChild(getUI());
    cUtils::autoAlignment(getUI());
}

Node* sScene::getUI() const {
    return _layoutAction ? _layoutAction->owner() : nullptr;
}
