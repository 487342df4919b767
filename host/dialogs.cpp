// `./play --headless --fresh battle 1 dialog tips wait 1 shot x.png`: opens a dialog over what is there,
// filled as the game would. Pages that need no filling stand in game/screens/pages.cpp.
#include <algorithm>

#include "engine/scene/loop.h"
#include "game/battle/boosts/dialog_buy_speed.h"
#include "game/battle/cards/dialog_tips.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/dialog_surrender.h"
#include "game/battle/result/dialog_end_game.h"
#include "game/battle/result/dialog_reward_end_game.h"
#include "game/battle/result/dialog_skill_unlock.h"
#include "game/battle/result/dialog_statistical.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/spare/dialog_buy_boost.h"
#include "game/battle/spare/dialog_tut_new_merge.h"
#include "game/core/text.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/screens.h"
#include "game/rules/server/game_config.h"
#include "game/rules/shop/lobby_special.h"
#include "game/screens/arena/dialog_input_name.h"
#include "game/screens/arena/dialog_leaderboard.h"
#include "game/screens/arena/dialog_rank_up.h"
#include "game/screens/arena/dialog_season_end.h"
#include "game/screens/arena/leaderboard.h"
#include "game/screens/army/dialog_army_info.h"
#include "game/screens/army/dialog_army_level_up.h"
#include "game/screens/army/dialog_evovle_complete.h"
#include "game/screens/gear/dialog_confirm_merge.h"
#include "game/screens/gear/dialog_gem_complete.h"
#include "game/screens/gifts/dialog_daily_bonus.h"
#include "game/screens/gifts/dialog_gift_progress.h"
#include "game/screens/gifts/dialog_wheel.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/dialog_level_up.h"
#include "game/screens/goods/dialog_new_unit.h"
#include "game/screens/goods/summary_gifts.h"
#include "game/screens/pages.h"
#include "game/screens/quests/dialog_daily_quest.h"
#include "game/screens/settings/dialog_code.h"
#include "game/screens/settings/dialog_language.h"
#include "game/screens/settings/dialog_rate.h"
#include "game/screens/settings/dialog_setting.h"
#include "game/screens/shop/dialog_chest_free.h"
#include "game/screens/shop/dialog_confirm_buy_diamond.h"
#include "game/screens/shop/dialog_special.h"
#include "game/screens/shop/dialog_special_ads.h"
#include "game/screens/spare/dialog_pvp.h"
#include "game/screens/spare/quality_detail.h"
#include "game/services/remote_switches.h"
#include "game/start/loading_to_game.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/dialogs/dialog_yes_no.h"
#include "host/run.h"
#include "host/script.h"
#include "host/start.h"

static void openConfirm() {
    auto* dialog = cDialogConfirm::create();
    cDialog::addToScene(dialog);
    dialog->setText(cText::getText(text_main, "txt_load_account"));
    dialog->setCallBackCancel([] {});
}

static void openYesNo() {
    cDialog::createDialog<cDialogYesNo>()->setText(cText::getText(text_main, "txt_force_update"));
}

static void openClose() {
    cDialog::createDialog<cDialogClose>()->setContent(cText::getText(text_main, "txt_you_banned"));
}

static void openTips() {
    cDialog::createDialog<cDialogTips>()->setTipMergeArmy("Archer", "Swordsman", "Axe");
}

static void needBattle() {
    if (!cGameView::_gameViewInstance) fail("only a battle has this dialog: begin one first");
}

static void openRecipe() {
    needBattle();
    cDialogTutNewMerge::showRecipe("Axe");
}

static void openOffer() {
    auto* dialog = cDialogBuySpeed::create();
    cDialog::addToScene(dialog);
    dialog->setBoostId("boost_game_spd");
}

// As if the battle had brought this.
static cGameStats& wonBattle() {
    needBattle();
    cGameStats& stats = battle().getGameStats();
    Settlement& paid = stats._settlement;
    paid.gold = 140;
    paid.drops = {{"money:diamond", 2}};
    paid.gifts = {"weapon:0:1", "castle_material:wood:1"};
    paid.giftPoints = 1;
    paid.news = {{Settlement::News::ARMY, "Healer"}};
    paid.training = {{"Swordsman", 400, 1, 3, 20, 60, {"skill_fury"}}, {"Archer", 60, 1, 1, 10, 70, {}}};
    return stats;
}

static void openResult() {
    cDialog::createDialog<cDialogRewardEndGame>()->load(&wonBattle());
}

static void openArmies() {
    cDialog::createDialog<cDialogEndGame>()->load(wonBattle());
}

static const char* const kGifts =
    "money:gold:1240|money:diamond:20|gem:ruby_1:1|castle_material:wood:4|item:item_heal:2|material:0:3|"
    "money:crystal:5";

static void openQuality() {
    auto* popup = cQualityDetail::createNode();
    Loop::scene()->addChild(popup->owner(), 999);
    popup->showDetail(2, 1.5f);
}

template <class T>
static T* openSummary() {
    auto* dialog = cDialog::createDialog<T>();
    dialog->load(cListUnitContent(kGifts)._list);
    return dialog;
}

static void openClaim() {
    cGameUtils::showAddUnitContent(cListUnitContent(
        "army_unlock:Knight:1|weapon:5:1|material_skill:talent_ranger_doublehit:4|money:gold:1240"));
}

// As after a login.
static void openWheel() {
    cSingleton<cGameConfig>::GetInstance()->loadJson("{}");
    cDialog::createDialog<cDialogWheel>();
}

static void openGiftProgress() {
    int most = cGameUtils::getPointRequireGift();
    player().addGiftPoint(most);
    cDialog::createDialog<cDialogGiftProgress>()->setGiftProgress(1);
}

static void openLeaderboard() {
    std::vector<cLeaderboardData> rows;
    for (const char* name :
         {"Whiskers", "Мурзик", "Mèo Mun", "The long-tailed cat of the seventh castle", "Anomyous"})
        rows.push_back({int(rows.size()) + 1, "", name, 1234567 >> (3 * rows.size())});
    cSingleton<cLeaderboard>::GetInstance()->setLeaderBoardData(cLeaderboard::CLASSIC, rows);
    cDialog::createDialog<cDialogLeaderboard>();
}

// A day on which much has been done.
static void openQuests() {
    auto* quests = cSingleton<cQuestDailySystem>::GetInstance();
    for (const char* type : {"play_normal_stage", "play_normal_stage", "play_normal_stage", "open_chest"})
        quests->addProgress(type, "", 1);
    quests->setCurExp(45);
    cDialog::createDialog<cDialogDailyQuest>();
}

static void openLevelUps() {
    for (const char* id : {"Swordsman", "Sorcerer"}) armies().getArmy(id)->addExp(3000);
    cDialogArmyLevelUp::openNext();
}

// As after a login that tells of it.
static void openNewSeason() {
    arena().increaseWinPoint();
    arena().setSecondLeft(0);
    arena().setSeason(arena().getCurSeason() + 1);
    cDialog::createDialog<DialogSeasonOver>();
}

template <class T>
static void open() {
    cDialog::createDialog<T>();
}

namespace {
struct Dialog {
    std::string_view name;
    void (*open)();
};
}
static constexpr Dialog kDialogs[] = {
    {"confirm", &openConfirm},
    {"yes_no", &openYesNo},
    {"close", &openClose},
    {"tips", &openTips},
    {"recipe", &openRecipe},
    {"offer", &openOffer},
    {"offers",
     [] { cDialog::createDialog<cDialogBuyBoost>()->setRandomList(cBoostSystem::getListBoostRandom()); }},
    {"surrender", &open<cDialogSurrender>},
    {"result", &openResult},
    {"armies", &openArmies},
    {"statistics", &open<cDialogStatistical>},
    {"talents",
     [] { cDialog::createDialog<cDialogSkillUnlock>()->setListTalent({"skill_fury", "skill_taunt"}); }},
    {"cat", [] { cDialog::createDialog<cDialogArmyInfo>()->loadArmy("Swordsman"); }},
    {"army_levels", &openLevelUps},
    {"evolved", [] { cDialog::createDialog<cDialogEvovleComplete>()->loadArmy(armies().getArmy("Archer")); }},
    {"level_up", &open<cDialogLevelUp>},
    {"summary", [] { openSummary<cSummaryGifts>(); }},
    {"chest_summary", [] { openSummary<cSummaryGiftsChest>()->setChestIcon("icons/chest/golden_open.png"); }},
    {"claim", &openClaim},
    {"chest", [] { cUnitContent("chest:epic_chest:1").acquire(); }},
    {"daily", &open<cDialogDailyBonus>},
    {"wheel", &openWheel},
    {"gift_progress", &openGiftProgress},
    {"free_chest", &open<cDialogChestFree>},
    {"quests", &openQuests},
    {"gem_made", [] { cDialog::createDialog<cDialogGemComplete>()->setGemId("ruby_4"); }},
    {"merge_gems", [] { cDialog::createDialog<cDialogConfirmMerge>()->setGemId("ruby_2"); }},
    {"new_content",
     [] { cDialog::createDialog<cDialogNewUnit>()->showNewContent(cUnitContent("item:item_heal:1")); }},
    {"quality", &openQuality},
    {"leaderboard", &openLeaderboard},
    {"rank_up", [] { cDialog::createDialog<cDialogRankUp>()->playRankEffect(2, 3); }},
    {"rank_down", [] { cDialog::createDialog<cDialogRankUp>()->playRankEffect(5, 4); }},
    {"arena_team", &open<cDialogPvP>},
    {"season_end", &open<cDialogSeasonEnd>},
    {"new_season", &openNewSeason},
    {"no_gold", [] { cDialog::createDialog<cDialogConfirmBuyDiamond>()->setBuyGold(); }},
    {"packs",
     [] {
         cSingleton<cLobbySpecial>::GetInstance()->checkSpecial();
         cDialog::createDialog<cDialogSpecial>();
     }},
    {"tickets", &open<cDialogSpecialAds>},
    {"settings", &open<cDialogSetting>},
    {"language", &open<cDialogLanguage>},
    {"name", &open<cDialogInputName>},
    {"new_name", [] { cDialog::createDialog<cDialogInputName>()->setBuyInput(); }},
    {"code", &open<cDialogCode>},
    {"rate", &open<cDialogRate>},
    {"waiting", [] { cGameUtils::showWaitingNetwork(WaitsFor::Account); }},
};

static void openDialog(Words words) {
    auto* dialog = std::ranges::find(kDialogs, words[0], &Dialog::name);
    auto page = std::ranges::find(cLobbyPage::all(), words[0], &cLobbyPage::name);
    auto open = dialog != std::end(kDialogs)      ? dialog->open
                : page != cLobbyPage::all().end() ? page->open
                                                  : nullptr;
    if (!open) fail("no dialog is called " + words[0]);
    awaitStart();
    while (dynamic_cast<sLoadingToGame*>(Loop::scene())) play(0.1);  // its dialogs go with it
    open();
    Screens::tellWhatWaits();  // rewards would, for the end of a battle
    play(1.0 / 60);
}

static std::string names() {
    std::string all;
    for (const Dialog& dialog : kDialogs) all += std::string(dialog.name) + ", ";
    for (const cLobbyPage& page : cLobbyPage::all()) all += std::string(page.name) + ", ";
    all.resize(all.size() - 2);
    return all;
}

static const AddStep s_step({"dialog", {"NAME"}, "opens one: " + names(), openDialog});
