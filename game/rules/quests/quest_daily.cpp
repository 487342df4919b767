#include "game/rules/quests/quest_daily.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/base/text.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/screens/campaign/dialog_level_select.h"
#include "game/screens/gifts/dialog_wheel.h"
#include "game/screens/lobby/lobby_page.h"
#include "game/screens/quests/dialog_daily_quest.h"
#include "game/screens/quests/dialog_quest.h"
#include "game/screens/shop/dialog_black_market.h"
#include "game/ui/game_utils.h"

void cQuestDaily::setQuestId(const std::string& key) {
    _key = key;
    _row = &cDataJson::getJson(json_quest_daily).at(key);
    if (!_row->exists()) return;
    _type = _row->toString("type");
    _id = _row->toString("id");
    _target = _row->toInt("num");
    _exp = _row->toInt("exp");
}

bool cQuestDaily::loadData(const std::string& text) {
    auto parts = cUtils::cut(text, ",");
    if (parts.size() != 3) return false;
    setQuestId(std::string(parts[0]));
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    if (!_row->exists() || stage < _row->toInt("state_unlock")) return false;
    _progress = cUtils::toNumber(parts[1]);
    _isClaimed = cUtils::toNumber(parts[2]) == 1;
    return true;
}

std::string cQuestDaily::toData() const {
    return format("%s,%d,%d", _key, _progress, int(_isClaimed));
}

std::string cQuestDaily::getDesc() const {
    return cText::getText(text_quest_daily, _key);
}

void cQuestDaily::claimQuest() {
    if (!isCanAcquire()) return;
    _isClaimed = true;
    cSingleton<cQuestDailySystem>::GetInstance()->claimQuest(_key);
}

void cQuestDaily::forceFinishQuest() {
    _progress = _target;
    _isClaimed = false;
}

// --- Where it is done

struct Place {
    std::string_view type;
    void (*open)();
};
static constexpr std::array kPlaces{
    Place{"play_normal_stage", [] { cDialog::addToScene(cDialogLevelSelect::create()); }},
    Place{"play_endless_stage", &cGameUtils::playEndlessMode},
    Place{"play_pvp_stage", &cGameUtils::playPvPMode},
    Place{"purr_of_fortune", [] { cDialog::createDialog<cDialogWheel>(); }},
    Place{"play_challenge_stage", [] { cDialog::createDialog<cDialogQuest>(); }},
    Place{"open_chest", [] { kShopPage.enter(); }},
    Place{"buy_black_market", [] { cDialog::createDialog<cDialogBlackMarket>(); }},
};

void cQuestDaily::goTo() const {
    auto place =
        std::find_if(kPlaces.begin(), kPlaces.end(), [this](auto& one) { return one.type == _type; });
    if (place != kPlaces.end() && !cGameUtils::checkIsBanned()) place->open();
    if (auto* list = cDialog::find<cDialogDailyQuest>()) list->hide();
}
