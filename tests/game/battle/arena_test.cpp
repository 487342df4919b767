// Battles against another player's record, from the search to the rank points.
#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/battle/arena/ai_logic.h"
#include "game/battle/arena/dialog_pvp_matching.h"
#include "game/battle/arena/effect_count_down.h"
#include "game/battle/arena/pvp_process.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/deck/card_level.h"
#include "game/battle/field/ai_tracking.h"
#include "game/battle/field/bar_blood_castle.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/layers.h"
#include "game/battle/hud/pvp_time_left.h"
#include "game/battle/hud/ui_game.h"
#include "game/battle/result/dialog_pvp_end_game.h"
#include "game/battle/result/game_stats.h"
#include "game/core/data_base.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/arena/rank_league.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/arena/dialog_search_pvp.h"
#include "game/screens/campaign/modes.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "game/ui/node_action.h"
#include "tests/game/battle/battle_run.h"

class Arena : public BattleRun {
protected:
    // A battle in which nobody acts by itself.
    Arena() {
        begin(0, cStage::ARENA);
        opponent.setRules(*view().getManaBar(), 8);
    }

    // What the opponent's side looks like once `seconds` have passed for the opponent alone.
    std::string after(float seconds) {
        for (int tick = 0; tick < std::lround(seconds * 60); ++tick) opponent.onUpdate(1 / 60.f);
        std::string units;
        view().getTeam(1).forEachHero([&](cHero& unit) {
            if (unit.isAvailable()) units += unit.getHeroID() + std::to_string(unit.getStar()) + " ";
        });
        return units;
    }
    static Node* resultPage() { return cDialog::find<cDialogPvPEndGame>()->getUI(); }

    cAILogic opponent;
};

TEST_F(Arena, RepeatsABattleInItsOwnTime) {
    opponent.load("drop;Archer;1;100;50;2|drop;Healer;1;100;50;4|drop;Swordsman;1;100;50;60");
    EXPECT_EQ(after(1.9f), "");
    EXPECT_EQ(after(0.2f), "Archer1 ");
    EXPECT_EQ(after(2), "Archer1 Healer1 ");
    EXPECT_EQ(after(5), "Archer1 Healer1 ");
    EXPECT_EQ(after(1.5f), "Archer1 Healer1 Swordsman1 ") << "with few units, it hurries after ten seconds";
    EXPECT_EQ(after(1.7f), "Archer1 Healer1 Swordsman1 Archer1 ") << "from the beginning";
    opponent.setActionBudget(1);
    EXPECT_EQ(after(30), "Archer1 Healer1 Swordsman1 Archer1 Healer1 ");
}

TEST_F(Arena, TakesNothingFromARecordThatTheGameCannotPlay) {
    opponent.load(
        "|drop|drop;Nobody;1;1;1;0|drop;Zombie;1;1;1;0|drop;Archer;99;1;1;0|drop;Archer;x;1;1;0|"
        "spell;item_none;1;0|merge_random;Archer;1;0|fly;Archer;1;1;1;0|drop;Archer;1;999999;-5;0");
    EXPECT_EQ(after(1), "Archer1 ");
    cHero* archer = view().getTeam(1).getHeroAtIdx(0);
    EXPECT_TRUE(view()._rectGame.contains(archer->position()));
}

TEST_F(Arena, MergesTheOpponentsUnitsAsTheyWereMerged) {
    struct Case {
        const char *merge, *units;
    };
    for (auto [merge, units] : {
             Case{"auto_merge;Archer;1;0", "Archer2 Archer1 Healer1 "},
             Case{"merge_random;Healer;1;0;Healer", "Archer1 Archer1 Healer2 "},
             Case{"merge_on_board;Archer;1;0;Archer", "Healer1 Archer2 "},
             Case{"merge_on_board;Healer;1;0;Healer", "Archer1 Archer1 Healer1 "},
         }) {
        view().getTeam(1).forEachHero([](cHero& unit) { unit.setDestroy(true); });
        view().getTeam(1).onUpdate(0);
        for (const char* army : {"Archer", "Archer", "Healer"}) place(army, 1, {400, 100});
        view().getTeam(1).getHeroAtIdx(0)->setHealth(10);
        cAILogic merging;
        merging.setRules(*view().getManaBar(), 8);
        merging.load(merge);
        merging.onUpdate(0.1f);
        std::string now = after(0);
        if (std::string(merge).starts_with("merge_on_board;Archer"))
            EXPECT_TRUE(now == "Archer2 Healer1 " || now == "Healer1 Archer2 ") << now;
        else
            EXPECT_EQ(now, units) << merge;
    }
}

TEST_F(Arena, GrowsFiercerUntilTimeIsUp) {
    cPvPProcess clock;
    float now = 0;
    auto runTo = [&](float time) {
        for (; now < time; now += 0.25f) clock.onUpdate(0.25f);
    };
    auto manaInASecond = [&] {
        view().getManaBar()->setMana(0);
        view().getManaBar()->onUpdate(1);
        return view().getManaBar()->getCurMana();
    };
    float mana = manaInASecond();
    runTo(119.5f);
    EXPECT_EQ(view().getPowerUp().getAtkDamageAll(), 0);
    runTo(120.5f);
    EXPECT_EQ(view().getPowerUp().getAtkDamageAll(), 2);
    runTo(180.5f);
    EXPECT_FLOAT_EQ(manaInASecond(), 2 * mana);
    runTo(300.5f);
    EXPECT_EQ(view().getHeroBarList()->getNumArmy(), 0);
    runTo(361);
    EXPECT_FALSE(view().isEndGame());
    runTo(362);
    EXPECT_EQ(view().getGameStats().getEndGameState(), cGameView::TIME_OUT);
}

TEST_F(Arena, ShowsNothingOfTheTimeBehindItsResult) {
    wait(350);
    view().endGame(cGameView::WON, false);
    wait(15);
    Node* screen = view().getNodeUI();
    for (auto& node : screen->children()) EXPECT_FALSE(node->z() == kMark && node->isVisible());
    EXPECT_EQ(screen->find("marker_suddendeath")->children()[0]->find("bg_effect")->opacity(), 0);
}

TEST_F(Arena, CountsDownOnAnyLayout) {
    auto digits = makeRef<Node>();
    digits->addComponent(cNodeAction::create());
    digits->obtain<cEffectCountDown>()->playCountDown(false);
    EXPECT_FALSE(digits->isVisible());
}

TEST_F(Arena, IsFoughtAgainstAnybodysSaves) {
    auto encoded = [](const char* text) { return cUtils::convertToBase64(text); };
    std::string army = encoded(
        "Archer_health:2147483647;Archer_damage_range:2147483647;evovle_Archer:2147483647;"
        "Archer_equip_0:2147483647;Archer_equip_1:-7;");
    ASSERT_TRUE(cSingleton<cPvPData>::GetInstance()->loadData(
        "{\"data\":{\"actions_list\":\"" + encoded("drop;Archer;1;100;50;0") + "\",\"db_army\":\"" + army +
        "\",\"db_castle\":\"" + encoded("LevelCastle:2147483647;SLOT_ARMY_0:Nobody;") +
        "\",\"db_talents\":\"" + encoded("talent_ranger_doublehit:2147483647;") + "\",\"db_user_gem\":\"" +
        encoded("gemV2_Archer_0:nothing;") + "\"}}"));
    begin(0, cStage::ARENA);
    place("Knight", 0, {400, 100});
    wait(5);
    EXPECT_GT(view().getTeam(1).getCastle()->getMaxHealth(), 0);
}

// --- What it brings

TEST_F(Arena, SettlesThePointsAndTellsTheServer) {
    struct Case {
        int own, rival, result, points;
        const char* told;
    };
    for (auto [own, rival, result, points, told] : {
             Case{1010, 1010, cGameView::WON, 1025, "win_pvp"},
             Case{2110, 1010, cGameView::WON, 2113, "win_pvp"},
             Case{1110, 1110, cGameView::LOST, 1095, "lose_pvp"},
             Case{0, 2000, cGameView::LOST, 0, ""},
             Case{50, 2000, cGameView::TIME_OUT, 55, "draw_pvp"},
         }) {
        begin(0, cStage::ARENA);
        arena().updateRankScore(own);
        arena().setRankLeague(cGameUtils::getRankLeague(own));
        cSingleton<cPvPData>::GetInstance()->score = rival;
        view().dropArmy(cCardLevel("Swordsman"), {100, 100}, 0);
        backend.requests.clear();
        view().endGame(result, false);
        wait(4);
        EXPECT_EQ(arena().getRankPoint(), points) << own << " against " << rival;
        EXPECT_EQ(resultPage()->find<Text>("gift_point/lblPoint")->text(),
                  format("%s%d", points > own ? "+" : "", points - own));
        HttpRequest request = backend.requests.empty() ? HttpRequest{} : backend.requests.back();
        EXPECT_EQ(request.url, *told ? std::string("https://backend.test/") + told : "");
        EXPECT_EQ(request.body.find(format("&score=%d&", points)) != std::string::npos, *told != 0);
    }
    EXPECT_EQ(arena().getBestRankPoint(), 2113);
    EXPECT_EQ(arena().getWinPoint(), 2);
    constexpr Vec2 kMiddle{400, 44};  // where one taps to go on
    drag(kMiddle, kMiddle);
    EXPECT_EQ(wait(4), "sLoadingToGame sLobby");
}

TEST_F(Arena, SendsTheRecordWithAWin) {
    view().dropArmy(cCardLevel("Swordsman"), {100, 100}, 0);
    std::string record = cUtils::convertToBase64(view().getAITracking()->getDataSave());
    wait(1);
    view().endGame(cGameView::WON, false);
    EXPECT_GT(arena().getCurPower(), 0) << "for the next search";
    wait(4);
    EXPECT_EQ(sdk.count("showInterstitialAd()"), 1);
    const std::string& body = backend.requests.back().body;
    EXPECT_TRUE(body.starts_with("actions_list=" + record + "&score=")) << body;
    EXPECT_NE(body.find("&formation=" + cUtils::convertToBase64("Swordsman:1|")), std::string::npos) << body;
    EXPECT_NE(body.find("&cache=0&"), std::string::npos);
    EXPECT_NE(body.find("&army_data=" + cUtils::convertToBase64(Settings::get().text("db_army"))),
              std::string::npos);
    cSingleton<cHttpServer>::GetInstance()->drawPvP("", 0);
    EXPECT_NE(backend.requests.back().body.find("&cache=1&"), std::string::npos) << "it keeps several";
    back();
    EXPECT_EQ(wait(4), "sLoadingToGame sLobby") << "nobody is left behind in a battle that is over";
}

TEST_F(Arena, TellsTheServerOfAnOpponentWhoIsReported) {
    cSingleton<cPvPData>::GetInstance()->playerId = "rival";
    view().endGame(cGameView::LOST, false);
    wait(4);
    click(resultPage(), "btnReport");
    wait(1);
    ASSERT_TRUE(cDialog::find<cDialogConfirm>());
    click(cDialog::find<cDialogConfirm>()->getUI(), "root/btnConfirm");
    EXPECT_EQ(backend.requests.back().url, "https://backend.test/report_user");
    EXPECT_EQ(backend.requests.back().body, "user_id=rival");
}

TEST_F(Arena, KeepsAResultUntilTheServerHasTakenIt) {
    auto logIn = [&](const char* reply) {
        cSingleton<cHttpServer>::GetInstance()->requestLogin();
        backend.answer(reply);
        return arena().getRankPoint();
    };
    arena().updateRankScore(14);
    view().endGame(cGameView::WON, false);
    std::string told = backend.requests.back().body;
    backend.fail();
    EXPECT_EQ(logIn(R"({"pvp":{"score":14}})"), 28) << "the server doesn't know better yet";
    EXPECT_EQ(backend.requests.back().url, "https://backend.test/win_pvp");
    EXPECT_EQ(backend.requests.back().body.substr(0, 50), told.substr(0, 50));
    backend.fail();
    EXPECT_EQ(logIn(R"({"pvp":"none"})"), 28);
    backend.answer("{}");
    EXPECT_EQ(cPvPUser::getUnsentResult(), "");
    EXPECT_EQ(logIn(R"({"pvp":{"score":31}})"), 31);
    EXPECT_EQ(backend.requests.back().tag, "login");
}

// --- The way there

class ArenaSearch : public GameRun {
protected:
    ArenaSearch() {
        reachLobby();
        player().setPlayerName("Tom");
    }
    void search() {
        cGameUtils::playPvPMode();
        ASSERT_TRUE(cDialog::find<cDialogSearchPvP>());
    }
    static std::string found(const std::string& enemy) {
        return "{\"status\":\"success\",\"enemy\":\"" + cUtils::replaceString(enemy, "\"", "\\\"") + "\"}";
    }
    static std::string rival() {
        return "{\"player_id\":\"rival\",\"player_name\":\"Rex\",\"score\":120,\"data\":{\"actions_list\":"
               "\"" +
               cUtils::convertToBase64("drop;Archer;1;100;50;1") + "\",\"formation\":\"" +
               cUtils::convertToBase64("Nobody:2|Archer:x|Archer:3") + "\",\"db_castle\":\"" +
               cUtils::convertToBase64("LevelCastle:3;") + "\"}}";
    }
};

TEST_F(ArenaSearch, LeadsIntoABattleAgainstWhoWasFound) {
    search();
    wait(1);
    backend.answer(found(rival()));
    EXPECT_EQ(wait(1.8), "") << "the search is seen for three seconds";
    EXPECT_EQ(wait(6), "sLoadingToGame sGamePlay");
    for (int second = 0; second < 20 && !cDialog::find<cDialogPvPMatching>(); ++second) wait(1);
    ASSERT_TRUE(cDialog::find<cDialogPvPMatching>());
    Node* cards = cDialog::find<cDialogPvPMatching>()->getUI()->find("enemy/list_card");
    EXPECT_EQ(cards->find<Text>("card_0/lblLevel")->text(), "3") << "only whom the game knows";
    EXPECT_FALSE(cards->find("card_1")->isVisible());
    for (int second = 0; second < 20 && !battle().isPlaying(); ++second) wait(1);
    wait(2);
    cTeam& team = battle().getTeam(1);
    EXPECT_GT(team.getNumAlive(), 0) << "it plays";
    EXPECT_EQ(team.getCastle()->getMaxHealth(), cSingleton<cCastleObj>::GetInstance()->getHealth(3));
    Node* bar = team.getCastle()->getBarBloodCastle()->owner();
    EXPECT_EQ(bar->find<Text>("lblName")->text(), "Rex");
    EXPECT_EQ(settings.text("db_castle", "").find("LevelCastle:3"), std::string::npos);
}

TEST_F(ArenaSearch, TellsWhyThereIsNoOpponent) {
    search();
    backend.fail();
    EXPECT_FALSE(cDialog::find<cDialogSearchPvP>());
    EXPECT_TRUE(cDialog::find<cDialogClose>());
    cDialog::find<cDialogClose>()->close();

    search();
    backend.answer("{\"status\":\"no_opponent\"}");
    EXPECT_FALSE(cDialog::find<cDialogSearchPvP>());
    EXPECT_TRUE(cDialog::find<cDialogClose>());
    cDialog::find<cDialogClose>()->close();

    for (const char* enemy : {"txt_no_opponent", "{}", "[]", ""}) {
        search();
        backend.answer(found(enemy));
        EXPECT_EQ(wait(5), "") << enemy;
        EXPECT_FALSE(cDialog::find<cDialogSearchPvP>());
    }

    search();
    click(cDialog::find<cDialogSearchPvP>()->getUI(), "btn_cancel");
    backend.answer(found(rival()));
    EXPECT_EQ(wait(5), "") << "who has cancelled stays";
    search();
    backend.answer(found(rival()));
    wait(2.9f);
    click(cDialog::find<cDialogSearchPvP>()->getUI(), "btn_cancel");
    EXPECT_EQ(wait(5), "") << "also when the opponent was there already";
}

TEST_F(ArenaSearch, AsksForWhoFitsThePlayersStreak) {
    struct Case {
        int won, lost;
        const char* top;
    };
    for (auto [won, lost, top] :
         {Case{2, 4, "top=-1&"}, {0, 70, "top=-50&"}, {80, 0, "top=50&"}, {0, 0, "top=0&"}}) {
        cDataBase::getTable(db_pvp)->setInt("win_treak", won);
        cDataBase::getTable(db_pvp)->setInt("lose_treak", lost);
        cSingleton<cHttpServer>::GetInstance()->startPvP();
        EXPECT_TRUE(backend.requests.back().body.starts_with(top)) << backend.requests.back().body;
    }
}
