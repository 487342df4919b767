#include "game/screens/pages.h"

#include <algorithm>
#include <array>

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "game/core/text.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/gear/equipment.h"
#include "game/rules/screens.h"
#include "game/rules/server/game_config.h"
#include "game/screens/arena/dialog_battle_pass.h"
#include "game/screens/arena/dialog_rank_gift.h"
#include "game/screens/arena/dialog_win_gift.h"
#include "game/screens/army/dialog_army_list.h"
#include "game/screens/boosts/dialog_boost_item.h"
#include "game/screens/campaign/dialog_level_select.h"
#include "game/screens/campaign/modes.h"
#include "game/screens/castle/dialog_castle.h"
#include "game/screens/castle/dialog_training.h"
#include "game/screens/gear/dialog_black_smith.h"
#include "game/screens/gear/dialog_inventory.h"
#include "game/screens/gifts/dialog_wheel.h"
#include "game/screens/player/dialog_army_level.h"
#include "game/screens/quests/dialog_daily_quest.h"
#include "game/screens/quests/dialog_quest.h"
#include "game/screens/raid/dialog_raid.h"
#include "game/screens/season/dialog_event_season.h"
#include "game/screens/shop/dialog_black_market.h"
#include "game/screens/shop/dialog_shop_item.h"
#include "game/screens/spells/dialog_bag.h"
#include "game/screens/spells/dialog_skills.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/messages.h"

template <class T>
static void show() {
    cDialog::bring<T>();
}

template <int kind>
static void showForge() {
    cDialog::bring<cDialogBlackSmith>()->setTab(kind);
}

// The places of the lobby in the order in which they are announced, then what lies behind them.
using enum cLobbyPage::Where;
static constexpr int ALWAYS = cLobbyPage::ALWAYS;
static constexpr std::array kPages{
    cLobbyPage{"boosts",
               feature_boost,
               &show<cDialogBoostItem>,
               {SIDE, "boost_node"},
               {"ShowTutBoost"},
               {"boosts", "StartShowTutBoost"}},
    cLobbyPage{"spells",
               feature_item_ig,
               &show<cDialogSkills>,
               {TAB, "btnSpell"},
               {"ShowTutGetSpell", "txt_spells", "ui/spell_big.png"},
               {"spells", "ShowTutSpell"}},
    cLobbyPage{"forge",
               feature_forging,
               &show<cDialogBlackSmith>,
               {.where = TAB, .node = "btnForg", .opensEarly = true},
               {"ShowTutGetForge", "txt_forge", "map/blacksmith.png"},
               {"forge", "ShowTutForge"}},
    cLobbyPage{"shop",
               feature_shop,
               &cDialogShopItem::open,
               {TAB, "btnShop"},
               {"ShowTutGetShop", "txt_shop", "ui/cart_big.png"},
               {"shop", "StartShowTutShop"}},
    cLobbyPage{"wheel",
               feature_wheel,
               &show<cDialogWheel>,
               {MAP, "wheel"},
               {"ShowTutGetWheel", "txt_lucky_wheel", "map/wheel.png"}},
    cLobbyPage{"arena",
               feature_pvp,
               &cGameUtils::playPvPMode,
               {.where = MAP, .node = "pvp/node_arena", .isOnline = true},
               {"ShowTutGetArena", "txt_arena", "map/arena.png"}},
    cLobbyPage{
        "expeditions",
        feature_raid,
        &show<cDialogRaid>,
        {MAP, "air_ship"},
        {.flag = "UNLOCK_RAID", .title = "txt_expeditions", .picture = "map/airship.png", .isAsked = true}},
    cLobbyPage{
        "endless",
        feature_endless_mode,
        &cGameUtils::playEndlessMode,
        {MAP, "location_endless/location_0"},
        {.flag = "UNLOCK_ENDLESS_MODE", .title = "txt_endless", .picture = "map/tower.png", .isAsked = true}},
    cLobbyPage{"challenges",
               feature_challenge,
               &show<cDialogQuest>,
               {TAB, "btnChallenge"},
               {"UNLOCK_CHALLENGE", "txt_challenges", "ui/skull_big.png"}},
    cLobbyPage{"castle",
               feature_castle,
               &show<cDialogCastle>,
               {TAB, "btnCastle"},
               {"UNLOCK_CASTLE", "txt_castle", "game_play/castle/player.png"}},
    cLobbyPage{"training",
               feature_barrack,
               &show<cDialogTraining>,
               {MAP, "training"},
               {"ShowTutBarrack", "txt_training", "map/training.png"},
               {"training", "StartShowTutBarrack"}},
    cLobbyPage{"salesman",
               feature_black_market,
               &show<cDialogBlackMarket>,
               {MAP, "black_market"},
               {"UNLOCK_BLACK_MARKET", "txt_market", "map/salesman/cart.png"}},
    cLobbyPage{"season",
               feature_event_season,
               &show<cDialogEventSeason>,
               {MAP, "xmas"},
               {"UNLOCK_EVENT_SEASON", "txt_event", "map/event_tree.png"}},
    cLobbyPage{"army", feature_upgrade_skill, &show<cDialogArmyList>, {TAB, "btnTalent"}},
    cLobbyPage{"bag", ALWAYS, &show<cDialogInventory>, {TAB, "btnInventory"}},
    cLobbyPage{"quests", ALWAYS, &show<cDialogDailyQuest>, {TAB, "btnQuest"}},

    cLobbyPage{"battle_items", ALWAYS, &show<cDialogBag>},
    cLobbyPage{"forge_body", feature_forging, &showForge<equip_body>},
    cLobbyPage{"forge_gem", feature_forging, &showForge<equip_rune>},
    cLobbyPage{"forge_head", feature_forging, &showForge<equip_head>},
    cLobbyPage{"forge_shoes", feature_forging, &showForge<equip_shoes>},
    cLobbyPage{"forge_weapon", feature_forging, &showForge<equip_weapon>},
    cLobbyPage{"levels", ALWAYS, &show<cDialogArmyLevel>},
    cLobbyPage{"pass", ALWAYS, &show<cDialogBattlePass>},
    cLobbyPage{"ranks", feature_pvp, &show<cDialogRankGift>},
    cLobbyPage{"stages", ALWAYS, &show<cDialogLevelSelect>},
    cLobbyPage{"wins", feature_pvp, &show<cDialogWinGift>},
};

std::span<const cLobbyPage> cLobbyPage::all() {
    return kPages;
}

const cLobbyPage& cLobbyPage::get(std::string_view name) {
    static constexpr cLobbyPage kNowhere{"", ALWAYS, [] {}};
    auto page = std::ranges::find(kPages, name, &cLobbyPage::name);
    if (page != kPages.end()) return *page;
    logWarning("there is no page \"%s\"", name);
    return kNowhere;
}

void Screens::open(std::string_view page) {
    if (!cGameUtils::checkIsBanned()) cLobbyPage::get(page).enter();
}

// --- Where it is still closed

static const cUnlockFeature& features() {
    return *cSingleton<cUnlockFeature>::GetInstance();
}

bool cLobbyPage::isOpen() const {
    return feature == ALWAYS || features().isUnlocked(feature);
}

// Players count stages from 1.
std::string cLobbyPage::getOpening() const {
    return format(cText::getText(text_ui, "stage"), features().getLevelUnlock(feature) + 1);
}

void cLobbyPage::enter() const {
    if (place.isOnline && !qmxSDKv2::isNetworkConnected())
        return cDialog::createDialog<cDialogClose>()->setContent(
            cText::getText(text_main, "txt_wifi_problem"));
    if (isOpen() || place.opensEarly) {
        LobbyLesson::checkDoneTask(TASK_WAY_TAKEN);
        return open();
    }
    int stage = features().getLevelUnlock(feature) + 1;
    cGameUtils::showRefusal(format(cText::getText(text_main, "txt_unlock_at_stage"), stage));
}
