#include "game/screens/arena/pvp_btn.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/data_json.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/screens/arena/rank_label.h"
#include "game/ui/info_panel.h"
#include "game/ui/layout_parts.h"

void cPvPBtn::onAdd() {
    bool isOpen = cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_pvp);
    if (Node* label = showPart(owner(), "rank_label", isOpen)) label->obtain<cRankLabel>();
    addRules();
}

// The text names the numbers of the table as "$mana_max$".
static std::string getRules() {
    std::string rules = cUtils::replaceString(cText::getText(text_main, "txt_pvp_info"), "\\n", "\n");
    for (const ulo::Json& number : cDataJson::getJson(json_game_init).at("pvp")) {
        std::string value =
            number.isInt() ? std::to_string(number.toInt()) : format("%.1f", number.toFloat());
        rules = cUtils::replaceString(rules, format("$%s$", number.getKeyName()), value);
    }
    return rules;
}

void cPvPBtn::addRules() {
    Node* panel = owner()->find("node_rule");
    auto* button = owner()->find<Widget>("btnInfo");
    if (!panel || !button) return;
    addInfoPanel(panel, "nodes/pvp_rule.csb");
    if (auto* text = panel->find<Text>("root/lblDesc")) text->setMarkedText(getRules());
    button->onClick([panel] {
        cSound::playClick();
        int season = arena().getCurSeason();  // the server may have told it since
        setPartText(panel, "root/lblName", format(cText::getText(text_ui, "pvp_rule_title"), season));
        toggleInfoPanel(panel);
    });
}
