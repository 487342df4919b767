#include <cmath>
#include <sstream>

#include "engine/base/text.h"
#include "game/core/data_json.h"
#include "game/core/expo_value.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/goods/chest_system.h"
#include "game/rules/spells/user_item.h"
#include "game/ui/game_utils.h"

// "257.8" would read as thousands, which have dots, too.
static float shown(float value) {
    return value < 100 ? std::round(value * 10) / 10 : std::round(value);
}

std::string cGameUtils::getDescItem(const std::string& id) {
    auto& item = cDataJson::getJson(json_items).at(id);
    if (!item.exists()) return "";
    int level = cSingleton<cUserItem>::GetInstance()->getLevelItem(id);
    std::string text = cText::getText(text_item, format("txt_title_%s", id));
    for (const ulo::Json& attribute : item.at("attr")) {
        float value = cExpoValue(attribute.toString()).getValue(level);
        text = cUtils::replaceString(text, format("@%s@", attribute.getKeyName()), numberText(shown(value)));
    }
    return text;
}

cKeyValueList cGameUtils::convertToListKeyvalue(std::string_view text) {
    cKeyValueList list;
    std::istringstream entries(cUtils::replaceString(text, " ", ""));
    for (std::string entry; std::getline(entries, entry, '|');) {
        size_t colon = entry.find(':');
        if (colon != std::string::npos) list.addValue(entry.substr(0, colon), entry.substr(colon + 1));
    }
    return list;
}

std::string cGameUtils::getValueWithKey(std::string_view text, std::string_view key) {
    return convertToListKeyvalue(text).getValue(key);
}

void cGameUtils::cheatChestGift() {
    constexpr int kOpenings = 1000;
    auto& chest = cDataJson::getJson(json_chest).at("victory_chest");
    std::string lines;
    for (int i = 0; i < kOpenings; ++i) {
        for (auto& reward : cSingleton<cChestSystem>::GetInstance()->getListUnitContentChest(chest, false))
            lines += reward.getRewardInfo() + ";";
        lines += "\n";
    }
    bool written = cUtils::writeData("chest_gift_tracking.csv", lines);
    showRefusal(written ? "CHECK_TRACKING GIFT DONE" : "CHECK_TRACKING GIFT FAILED");
}
