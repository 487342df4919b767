#include "game/screens/goods/dialog_level_up.h"

#include <cmath>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/widgets/widget.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/player/user_level.h"
#include "game/services/haptics.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/node_effects.h"

void cDialogLevelUp::onEnter() {
    constexpr const char* kShuffle = "sounds/zeb_sfx_challenge_shuffle.mp3";
    cDialog::onEnter();
    cGameUtils::vibrate(0.05f);
    Node* prompt = getUI()->find("lblContinue");
    if (prompt) prompt->setVisible(false);
    onPressAlways("bg", [this] { leave(); });
    _callBackShow = [this, prompt] {
        getActionUI()->playActionLoop("idle");
        if (!prompt) return;
        prompt->setVisible(true);
        cGameUtils::runActionScale(prompt, 0.7f, true, 0.8f);
    };
    show();
    cSound::playSFX("sounds/zeb_sfx_ingame_user_levelup.mp3");
    auto shuffle = [] { return act::call([] { cSound::playSFX(kShuffle); }); };
    run(act::sequence({act::delay(0.25f), shuffle(), act::delay(0.25f), shuffle()}));
    loadAttribute();
}

// --- What has grown

namespace {
struct Stat {
    const char *key, *title, *icon, *format;
};
}
static constexpr Stat kStats[] = {
    {"mana", "txt_mana_max", "icons/icon_level/icon_mana_max.png", "%.0f"},
    {"army_size", "txt_army_size", "icons/icon_level/icon_army_size.png", "%.0f"},
    {"mana_regen", "txt_mana_regen", "icons/icon_level/icon_mana_regen.png", "%.2f"},
};

void cDialogLevelUp::loadAttribute() {
    constexpr int kRows = 4;
    constexpr float kRowPair = 45;
    const ulo::Json& levels = cDataJson::getJson(json_user_level).at("rewards");
    int level = cSingleton<cUserLevel>::GetInstance()->getCurLevel(), shown = 0;
    setPartText(getUI(), "node_level/ic_level/lblCurLevel", std::to_string(level));
    for (const Stat& stat : kStats) {
        if (level >= levels.size()) break;
        std::string before = levels.at(level - 1).toString(stat.key),
                    now = levels.at(level).toString(stat.key);
        if (now.empty() || now == before) continue;
        Node* row = showPart(getUI(), format("root/attr_%d", shown++));
        if (!row) continue;
        setPartText(row, "lblTitle", cText::getText(text_ui, stat.title));
        setPartPicture(row, "sprIcon", stat.icon);
        setPartText(row, "lblCurrent", format(stat.format, cUtils::toFloat(before, -1)));
        setPartText(row, "lblNext", format(stat.format, cUtils::toFloat(now, -1)));
    }
    if (Node* root = getUI()->find("root"))
        root->setY(std::trunc(root->position().y) - kRowPair * float(shown / 2));
    showPart(getUI(), "root/bg_attr_1", shown > 2);
    for (; shown < kRows; ++shown) showPart(getUI(), format("root/attr_%d", shown), false);
}

void cDialogLevelUp::leave() {
    sendEvent(event_notify, notify_tutorial);
    hide();
}
