#include "game/screens/pages.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "game/core/text.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/gear/equipment.h"
#include "game/rules/screens.h"
#include "game/screens/arena/dialog_battle_pass.h"
#include "game/screens/arena/dialog_rank_gift.h"
#include "game/screens/arena/dialog_win_gift.h"
#include "game/screens/arena/pvp_btn.h"
#include "game/screens/army/dialog_army_list.h"
#include "game/screens/boosts/dialog_boost_item.h"
#include "game/screens/campaign/dialog_level_select.h"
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
#include "game/ui/game_utils.h"
#include "game/ui/lobby_lesson.h"

template <class T>
static void show() {
    cDialog::createDialog<T>();
}

template <int kind>
static void showForge() {
    cDialog::createDialog<cDialogBlackSmith>()->setTab(kind);
}

static constexpr int ALWAYS = cLobbyPage::ALWAYS;
static constexpr std::array kPages{
    cLobbyPage{"arena", feature_pvp, &cPvPBtn::enter},
    cLobbyPage{"army", feature_upgrade_skill, &show<cDialogArmyList>},
    cLobbyPage{"bag", ALWAYS, &show<cDialogInventory>},
    cLobbyPage{"battle_items", ALWAYS, &show<cDialogBag>},
    cLobbyPage{"boosts", feature_boost, &show<cDialogBoostItem>},
    cLobbyPage{"castle", feature_castle, &show<cDialogCastle>},
    cLobbyPage{"challenges", feature_challenge, &show<cDialogQuest>},
    cLobbyPage{"endless", feature_endless_mode, &cGameUtils::playEndlessMode},
    cLobbyPage{"expeditions", feature_raid, &show<cDialogRaid>},
    cLobbyPage{"forge", feature_forging, &show<cDialogBlackSmith>},
    cLobbyPage{"forge_body", feature_forging, &showForge<equip_body>},
    cLobbyPage{"forge_gem", feature_forging, &showForge<equip_rune>},
    cLobbyPage{"forge_head", feature_forging, &showForge<equip_head>},
    cLobbyPage{"forge_shoes", feature_forging, &showForge<equip_shoes>},
    cLobbyPage{"forge_weapon", feature_forging, &showForge<equip_weapon>},
    cLobbyPage{"levels", ALWAYS, &show<cDialogArmyLevel>},
    cLobbyPage{"pass", ALWAYS, &show<cDialogBattlePass>},
    cLobbyPage{"quests", ALWAYS, &show<cDialogDailyQuest>},
    cLobbyPage{"ranks", feature_pvp, &show<cDialogRankGift>},
    cLobbyPage{"salesman", feature_black_market, &show<cDialogBlackMarket>},
    cLobbyPage{"season", feature_event_season, &show<cDialogEventSeason>},
    cLobbyPage{"shop", feature_shop, &cDialogShopItem::open},
    cLobbyPage{"spells", feature_item_ig, &show<cDialogSkills>},
    cLobbyPage{"stages", ALWAYS, &show<cDialogLevelSelect>},
    cLobbyPage{"training", feature_barrack, &show<cDialogTraining>},
    cLobbyPage{"wheel", feature_wheel, &show<cDialogWheel>},
    cLobbyPage{"wins", feature_pvp, &show<cDialogWinGift>},
};

std::span<const cLobbyPage> cLobbyPage::all() {
    return kPages;
}

const cLobbyPage& cLobbyPage::get(std::string_view name) {
    return *std::ranges::find(kPages, name, &cLobbyPage::name);
}

void Screens::open(std::string_view page) {
    if (!cGameUtils::checkIsBanned()) cLobbyPage::get(page).enter();
}

// --- Where it is still closed

static const cUnlockFeature& features() {
    return *cSingleton<cUnlockFeature>::GetInstance();
}

static bool isReached(int feature) {
    return feature == ALWAYS || features().isUnlocked(feature);
}

bool cLobbyPage::isOpen() const {
    return open && isReached(feature);
}

// Players count stages from 1.
std::string cLobbyPage::getOpening() const {
    if (isReached(feature)) return cText::getText(text_ui, "coming_soon");
    return format(cText::getText(text_ui, "stage"), features().getLevelUnlock(feature) + 1);
}

void cLobbyPage::enter() const {
    if (isOpen()) {
        LobbyLesson::checkDoneTask(TASK_WAY_TAKEN);
        return open();
    }
    if (isReached(feature)) return cGameUtils::showRefusal(getOpening());
    int stage = features().getLevelUnlock(feature) + 1;
    cGameUtils::showRefusal(format(cText::getText(text_main, "txt_unlock_at_stage"), stage));
}
