// Where each kind of daily quest is done.
#include <algorithm>
#include <array>
#include <string_view>

#include "game/rules/quests/quest_daily.h"
#include "game/screens/campaign/dialog_level_select.h"
#include "game/screens/gifts/dialog_wheel.h"
#include "game/screens/lobby/lobby_page.h"
#include "game/screens/quests/dialog_daily_quest.h"
#include "game/screens/quests/dialog_quest.h"
#include "game/screens/shop/dialog_black_market.h"
#include "game/ui/game_utils.h"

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
