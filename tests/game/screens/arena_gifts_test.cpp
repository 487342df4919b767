// The tracks of gifts in the lobby, and what leads there: levels, ranks, wins, the season and the battle
// pass.
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/arena/dialog_rank_gift.h"
#include "game/screens/arena/dialog_rank_up.h"
#include "game/screens/arena/dialog_season_end.h"
#include "game/screens/arena/dialog_win_gift.h"
#include "game/screens/arena/rank_label.h"
#include "game/screens/arena/skip_tier.h"
#include "game/screens/gifts/track_list.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/summary_gifts.h"
#include "game/screens/lobby/user_exp_com.h"
#include "game/screens/player/dialog_army_level.h"
#include "game/screens/shop/dialog_chest_info.h"
#include "game/services/iap_utils.h"
#include "game/ui/dialogs/dialog_close.h"
#include "tests/game/game_run.h"

class ArenaGifts : public GameRun {
protected:
    ArenaGifts() {
        settings.setText("db_stage_level", "Stage_1:20;");
        launch();
        wait(5);
        closeNews();
    }

    static std::string text(Node* node, const std::string& path) { return node->find<Text>(path)->text(); }
    static Node* arenaOnMap() { return ui()->find("scroll_location/location_0/pvp/node_arena"); }
    template <class T>
    Node* open() {
        auto* dialog = cDialog::createDialog<T>();
        wait(0.5);
        return dialog->getUI();
    }
    // The gift of a step, from 0.
    static Node* gift(Node* page, const char* list, int step, const char* row = "gift_win") {
        return page->find(list)->children()[size_t(step)]->find(row);
    }
    void backToLobby() {
        cSceneSystem::setScene(scene_lobby);
        wait(0.5);
    }
    template <class T>
    void closeAll() {
        while (auto* dialog = cDialog::find<T>()) dialog->close();
    }
};

TEST_F(ArenaGifts, ForWinsComeOneByOneAndOnlyOnce) {
    arena().setWinPoint(7);
    Node* page = open<cDialogWinGift>();
    auto claim = [&](int step, const char* row) {
        int gold = player().getCurGold();
        click(gift(page, "root/list_gift", step, row), "claim");
        closeAll<cDialogChestClaim>();
        return player().getCurGold() - gold;
    };
    EXPECT_FALSE(ui()->isVisible());
    EXPECT_EQ(claim(0, "gift_pass"), 0) << "without the pass";
    EXPECT_EQ(claim(1, "gift_win"), 0) << "the first one waits";
    EXPECT_EQ(claim(0, "gift_win"), 200);
    EXPECT_TRUE(gift(page, "root/list_gift", 0)->find("icon_check")->isVisible());
    EXPECT_TRUE(gift(page, "root/list_gift", 1)->find("node_claim")->isVisible());
    EXPECT_EQ(sdk.count("logEvent(claim_win_gift, rank_level;0)"), 1);
    EXPECT_EQ(claim(0, "gift_win"), 0);
    cUnitContent("misc:battle_pass:1").acquire();
    EXPECT_TRUE(gift(page, "root/list_gift", 0, "gift_pass")->find("node_claim")->isVisible());
    EXPECT_EQ(claim(0, "gift_pass"), 600);
    auto* list = page->find<ScrollView>("root/list_gift");
    list->jumpToPercentHorizontal(100);
    click(page, "root/btn_roll_left");
    wait(1);
    EXPECT_LT(list->percentHorizontal(), 10) << "back to the next gift";
    click(gift(page, "root/list_gift", 4), "info");
    EXPECT_TRUE(cDialog::find<cDialogChestInfo>()) << "what the chest may hold";
}

TEST_F(ArenaGifts, ForWinsAreBehindTheirLabel) {
    for (bool isDue : {true, false}) {
        tap(ui()->find("win_label"));
        wait(0.5);
        ASSERT_TRUE(cDialog::find<cDialogWinGift>()) << isDue;
        closeAll<cDialogWinGift>();
        arena().claimWinGift(0);
    }
}

TEST_F(ArenaGifts, OfTheNextTierCanBeHadForDiamonds) {
    arena().setWinPoint(7);
    player().addDiamond(220);
    int diamonds = player().getCurDiamond();
    Node* page = open<cDialogWinGift>();
    Node* marker = page->find("root/list_gift")->children().back();
    EXPECT_TRUE(marker->isVisible());
    for (bool isPaid : {false, true}) {
        click(marker, "button_unlock");
        wait(0.5);
        click(cDialog::find<cDialogSkipTier>()->getUI(), isPaid ? "root/btnConfirm" : "root/btnClose");
        wait(3);
        EXPECT_EQ(arena().getWinPoint(), isPaid ? 12 : 7);
        EXPECT_EQ(player().getCurDiamond(), isPaid ? diamonds - cPvPUser::getSkipTierPrice() : diamonds);
    }
    EXPECT_FALSE(gift(page, "root/list_gift", 2)->find("bg_check")->isVisible());
    EXPECT_TRUE(cDialog::find<cDialogWinGift>());
    EXPECT_FALSE(cDialog::find<cDialogUnlockTier>());

    arena().setWinPoint(2);  // the first tier, as in the new season
    click(marker, "button_unlock");
    wait(0.5);
    arena().setSeason(2);
    diamonds = player().getCurDiamond();
    click(cDialog::find<cDialogSkipTier>()->getUI(), "root/btnConfirm");
    EXPECT_EQ(player().getCurDiamond(), diamonds) << "that tier has gone with its season";
}

TEST_F(ArenaGifts, ForRankPointsAreAnnouncedOnTheMap) {
    EXPECT_TRUE(arenaOnMap()->find("rank_label/notify_claim")->isVisible());
    EXPECT_EQ(arenaOnMap()->find("rank_label/notify_claim/ic_gift")->picture(), "icons/rank/icon_gold.png");
    click(arenaOnMap(), "rank_label/bg");
    wait(0.5);
    Node* page = cDialog::find<cDialogRankGift>()->getUI();
    EXPECT_EQ(text(page->find("root/list_gift")->children()[1], "require/lblRequirePoint"), "50");
    Vec2 lowerEdge = gift(page, "root/list_gift", 0)->find("node_claim")->worldPosition() - Vec2{0, 12};
    EXPECT_EQ(text(page, "root/lblLeague"), "Bronze 3");
    drag(lowerEdge, lowerEdge);
    wait(0.1);
    EXPECT_TRUE(arena().isRankGiftClaimed(0));
    EXPECT_FALSE(arenaOnMap()->find("rank_label/notify_claim")->isVisible());
    closeAll<cDialogChestClaim>();
    back();
    wait(1);
    EXPECT_TRUE(ui()->isVisible());
}

TEST_F(ArenaGifts, PointsWonFlyToTheMapOnce) {
    arena().updateRankScore(37);
    arena()._pointsBeforeWin = 30;
    arena()._previousLeague = 1;
    sLobby::_defaultDialog = sLobby::ARENA;
    backToLobby();
    EXPECT_EQ(arena()._pointsBeforeWin, 30) << "the new league is celebrated first";
    closeAll<cDialogRankUp>();
    wait(0.5);
    EXPECT_EQ(text(arenaOnMap(), "rank_label/lblPoint"), "30");
    wait(3);
    EXPECT_EQ(text(arenaOnMap(), "rank_label/lblPoint"), "37");
    EXPECT_EQ(arena()._pointsBeforeWin, -1);
    wait(5);
    auto* map = ui()->find<ScrollView>("scroll_location");
    EXPECT_GT(map->percentHorizontal(), 99) << "the arena stays in sight";
    click(ui(), "btn_to_battle");
    wait(1);
    EXPECT_EQ(map->percentHorizontal(), 0);
    EXPECT_FALSE(ui()->find("btn_to_battle")->isVisible());
}

TEST_F(ArenaGifts, ForLevelsAreBehindTheLevelBar) {
    cDataBase::getTable(db_user)->setInt("user_level", 1);
    click(sLobby::getInstance()->getUserExp()->owner(), "touch");
    wait(0.5);
    ASSERT_TRUE(cDialog::find<cDialogArmyLevel>());
    Node* page = cDialog::find<cDialogArmyLevel>()->getUI();
    EXPECT_EQ(text(page, "root/level/bg/lblLevel"), "2");
    click(gift(page, "root/list_gifts", 1), "claim");
    EXPECT_TRUE(cSingleton<cUserLevel>::GetInstance()->isGiftClaimed(1, false));
    closeAll<cDialogChestClaim>();
    click(gift(page, "root/list_gifts", 2), "claim");
    EXPECT_FALSE(cSingleton<cUserLevel>::GetInstance()->isGiftClaimed(2, false));
}

TEST_F(ArenaGifts, OutliveTheirSeason) {
    arena().setWinPoint(2);
    arena().setSeason(2);
    click(arenaOnMap(), "btnInfo");
    EXPECT_TRUE(arenaOnMap()->find("node_rule")->isVisible());
    EXPECT_EQ(text(arenaOnMap(), "node_rule/root/lblName"), "Arena, season 2");
    EXPECT_TRUE(text(arenaOnMap(), "node_rule/root/lblDesc")
                    .ends_with("up to 100 mana, which grows by 2.5 a second, and 8 cats on the field."));
    int gold = player().getCurGold();
    backToLobby();
    ASSERT_TRUE(cDialog::find<DialogSeasonOver>());
    Node* gifts = cDialog::find<DialogSeasonOver>()->getUI()->find("root/gifts");
    EXPECT_EQ(text(gifts->children().front(), "lblNum"), "200");
    back();
    wait(1);
    EXPECT_EQ(player().getCurGold(), gold + 200);
    EXPECT_TRUE(cDialog::find<cSummaryGifts>());
    closeAll<cDialogChestClaim>();
    backToLobby();
    EXPECT_FALSE(cDialog::find<DialogSeasonOver>());

    arena().setSecondLeft(7200);
    for (bool isTold : {true, false}) {
        backToLobby();
        EXPECT_EQ(cDialog::find<cDialogSeasonEnd>() != nullptr, isTold);
    }
}

TEST_F(ArenaGifts, OfLevelsOutliveThePass) {
    arena().buyBattlePass();
    player().setTimeLocalLogin(cUtils::getCurTime());
    player().setTimeServerLogin(int(Clock::unixTime()) + 31 * 86400);
    int gold = player().getCurGold();
    for (int visit = 0; visit < 2; ++visit) {  // who ends the game meanwhile is told again
        backToLobby();
        ASSERT_TRUE(cDialog::find<cDialogClose>());
        EXPECT_EQ(player().getCurGold(), gold);
    }
    back();
    wait(1);
    EXPECT_EQ(player().getCurGold(), gold + 600);
    backToLobby();
    EXPECT_FALSE(cDialog::find<cDialogClose>());
    EXPECT_EQ(player().getCurGold(), gold + 600);
}

TEST_F(ArenaGifts, AndMoreComeWithTheBattlePass) {
    const cUserLevel& level = *cSingleton<cUserLevel>::GetInstance();
    cSingleton<cUserLevel>::GetInstance()->setGiftClaimed(0, false);
    EXPECT_FALSE(level.hasGiftToClaim());
    cDialogBattlePass::_isShowed = false;
    backToLobby();
    ASSERT_TRUE(cDialog::find<cDialogBattlePass>());
    click(cDialog::find<cDialogBattlePass>()->getUI(), "root/btnConfirm");
    BridgeInbox::deliver("org/qmxSDK/qmxIAP.nativePurchaseSuccess",
                         {IAP_Utils::GetPackageSKU("battle_pass")});
    wait(3);
    EXPECT_TRUE(arena().isBattlePass());
    EXPECT_TRUE(level.hasGiftToClaim());
    EXPECT_FALSE(cDialog::find<cDialogBattlePass>());
    EXPECT_EQ(text(ui(), "btn_arena_pass/root/time/lblTime"), "30 days");
}
