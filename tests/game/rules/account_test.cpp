// The copy of the save on the server.
#include "engine/widgets/text.h"
#include "game/core/base64.h"
#include "game/core/data_base.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/shop_pack.h"
#include "game/screens/settings/dialog_setting.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/dialogs/dialog_yes_no.h"
#include "game/ui/lobby_lesson.h"
#include "tests/game/game_run.h"
#include "tests/temp_folder.h"

class Account : public GameRun {
protected:
    Account() {
        sdk.answer("org/qmxSDK/qmxSDK", "isNetworkConnected", "()Z", true);
        signIn("cat@home.test");
        settings.setText("db_user", "user_id:player_1;gold_init:70;");
    }
    void signIn(const std::string& email) {
        constexpr const char* kClass = "org/qmxSDK/qmxAccount";
        sdk.answer(kClass, "isLoginStatic", "()Z", !email.empty());
        sdk.answer(kClass, "getEmailStatic", "()Ljava/lang/String;", email);
        sdk.answer(kClass, "getTokenStatic", "()Ljava/lang/String;", email.empty() ? "" : "secret");
    }
    std::string takeCommands() {
        std::string commands;
        for (; _seen < backend.requests.size(); ++_seen) commands += backend.requests[_seen].tag + " ";
        return commands;
    }
    // The server speaks only to who proves the sign-in.
    void answer(const std::string& reply) {
        std::string proof = "&session_id=" + settings.text("UserSessionId", "none") + "&token=secret";
        backend.requests.back().body.ends_with(proof) ? backend.answer(reply) : backend.fail();
        wait(1);
    }
    void sync(const std::string& reply) {
        cGameUtils::showWaitingNetwork(WaitsFor::Account);
        player().syncAccount();
        answer(reply);
    }
    static void expectOffer(const std::string& owner) {
        EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());
        auto* question = cDialog::find<cDialogConfirm>();
        ASSERT_TRUE(question);
        EXPECT_TRUE(question->getUI()->find<Text>("root/lblContent")->text().ends_with("\n" + owner));
    }
    void press(const std::string& button) {
        wait(1);
        tap(cDialog::_dialogList.back()->getUI()->find(button));
        wait(1);
    }
    void storeIsPaid(const std::string& payment, const std::string& sku = "tabbykeep.diamonds.1") {
        BridgeInbox::deliver("org/qmxSDK/qmxIAP.nativePurchaseSuccess", {sku, payment});
        wait(0.1);
    }
    static std::string savedCopy(const std::string& user) {
        return encodeBase64("db_user^" + user + "|db_misc^new:1;");
    }
    static std::string rich(const std::string& diamonds) {
        return savedCopy("diamond_init:" + diamonds +
                         ";|db_stage_level^Stage_1:3;|db_shop_item^IAP_DOUBLE_0:1;");
    }
    void load(const std::string& copy) {
        closeNews();
        player().reloadAccount();
        answer(R"({"state":"login","user_id":"player_2","data":")" + copy + "\"}");
        press("root/btnConfirm");
        wait(5);
    }

private:
    size_t _seen = 0;
};

TEST_F(Account, IsSyncedWithTheLobbyEveryHalfHour) {
    reachLobby();
    EXPECT_EQ(takeCommands(), "login sync_account auto_save ");
    auto enterAfter = [this](int seconds) {
        Clock::setUnixTime(double(Clock::unixTime()) + seconds);
        static_cast<sLobby*>(Loop::scene())->checkSyncAccount();
        Loop::tick();
        return takeCommands();
    };
    EXPECT_EQ(enterAfter(1700), "");
    cUserProfiler::setAutoSyncAcc(false);
    EXPECT_EQ(enterAfter(1801), "auto_save ");
    cUserProfiler::setAutoSyncAcc(true);
    signIn("");
    EXPECT_EQ(enterAfter(1801), "auto_save ");
    EXPECT_TRUE(backend.requests.back().body.starts_with("email_id=none&user_id=player_1&gold=70&"));
    sdk.setRemote("auto_save", 1);
    EXPECT_EQ(enterAfter(1801), "");
    player().reloadAccount();
    EXPECT_EQ(takeCommands(), "") << "there is no e-mail to ask for";
}

TEST_F(Account, IsReplacedOnlyByAWholeCopyAndWithThePlayersWord) {
    reachLobby();
    for (int i = 0; i < 2; ++i)  // a slow server may have been asked twice
        sync(R"({"state":"login","user_id":"player_2","data_base":")" +
             savedCopy("user_name:Tom;user_level:4;gold_init:900;") + "\"}");
    expectOffer("Tom Lv. 5");
    press("root/btnClose");
    EXPECT_FALSE(cDialog::find<cDialogConfirm>());
    EXPECT_EQ(sdk.count("logOutStatic()"), 1);
    EXPECT_EQ(player().getCurGold(), 70);

    sync(R"({"state":"login","user_id":"player_2","data":"bm90IGEgY29weQ=="})");
    press("root/btnConfirm");
    EXPECT_EQ(sceneName(), "sLobby");
    EXPECT_EQ(player().getUserId(), "player_1") << "a broken copy changes nothing";

    sync(R"({"state":"login","user_id":"player_2","data":")" + savedCopy("gold_init:900;") + "\"}");
    press("root/btnConfirm");
    EXPECT_EQ(sceneName(), "sLogo");
    EXPECT_EQ(player().getCurGold(), 900);
    EXPECT_EQ(player().getUserId(), "player_2");
    EXPECT_EQ(player().getNumMisc("new"), 1);
}

TEST_F(Account, IsNotReplacedByTapsThatWereMeantForSomethingElse) {
    reachLobby();
    player().syncAccount();
    backend.answer(R"({"state":"login","user_id":"player_2","data":")" + savedCopy("gold_init:900;") + "\"}");
    Ref<Node> yes = cDialog::find<cDialogConfirm>()->getUI()->find("root/btnConfirm");
    for (int i = 0; i < 3; ++i, wait(0.45)) tap(yes);
    EXPECT_EQ(sceneName(), "sLobby");
    EXPECT_EQ(player().getCurGold(), 70);
    Screens::showRewards(cListUnitContent("money:gold:5"));
    wait(1);
    tap(yes);
    wait(1);
    EXPECT_EQ(player().getCurGold(), 900) << "rewards don't lie over the question";
}

TEST_F(Account, AsksWhichOfTwoCopiesHolds) {
    reachLobby();
    auto meetAnother = [this] {
        sync(R"({"state":"conflict"})");
        EXPECT_EQ(backend.requests.back().tag, "load_account");
        answer(R"({"state":"login","user_id":"player_2","data":")" +
               savedCopy("user_name:Tom;gold_init:900;") + "\"}");
        expectOffer("Server: Lv. 1, stages: 0, gold: 900\nHere: Lv. 1, stages: 3, gold: 70");
    };
    meetAnother();
    back();
    wait(1);
    player().autoSave();
    EXPECT_NE(backend.requests.back().tag, "auto_save") << "the player hasn't chosen yet";

    auto* page = cDialog::createDialog<cDialogSetting>();
    meetAnother();
    press("root/btnClose");
    EXPECT_FALSE(cUserProfiler::isAutoSyncAcc());
    ASSERT_TRUE(cDialog::find<cDialogClose>()) << "that says so";
    press("root/btnClose");
    click(page->getUI(), "root/btnAutoSync/check/bg");
    EXPECT_TRUE(cUserProfiler::isAutoSyncAcc()) << "the page shows that it was off";
    cUserProfiler::setAutoSyncAcc(false);
    page->close();
    player().autoSave();
    EXPECT_EQ(backend.requests.back().tag, "auto_save");

    cDataBase::getTable(db_misc)->setInt("ShowTutGetQuest", 0);
    ASSERT_TRUE(LobbyLesson::start("quests"));
    meetAnother();
    back();
    wait(1);
    player().autoSave();
    EXPECT_EQ(backend.requests.back().tag, "auto_save") << "nothing would ask again by itself";
    std::string session = cUserProfiler::getSessionId();
    meetAnother();
    EXPECT_NE(cUserProfiler::getSessionId(), session) << "but the server asks who comes with another one";
    press("root/btnConfirm");
    EXPECT_EQ(player().getCurGold(), 900) << "also during a lesson";
}

// The store may tell a new installation of them before the player signs in.
TEST_F(Account, GetsTheDiamondsThatWerePaidForBeforeItCame) {
    reachLobby();
    storeIsPaid("A");
    load(rich("100000"));
    EXPECT_EQ(player().getCurDiamond(), 100'100) << "only a player's first are doubled";
    storeIsPaid("A");
    EXPECT_EQ(player().getCurDiamond(), 100'100) << "told again";
    load(rich("90000"));
    EXPECT_EQ(player().getCurDiamond(), 90'100) << "the server has a copy of before them";
    sync(R"({"state":"save"})");
    signIn("dog@home.test");
    load(rich("5000"));
    EXPECT_EQ(player().getCurDiamond(), 5000) << "they stay with the save that the server has";

    player().syncAccount();
    storeIsPaid("B");
    answer(R"({"state":"save"})");
    load(rich("5000"));
    EXPECT_EQ(player().getCurDiamond(), 5100) << "its copy was made before them";
}

TEST_F(Account, GetsWhatWasBoughtHereUnlessItHasIt) {
    reachLobby();
    cShopPack("diamond", 0).getSale().close();
    storeIsPaid("A");
    cSale{cUnitContent("money:iap:starter"), cListUnitContent("money:diamond:350"), ""}.close();
    storeIsPaid("B", "tabbykeep.starter");
    EXPECT_EQ(player().getCurDiamond(), 570);
    std::string copy = cDataBase::getData();
    load(rich("5000"));
    EXPECT_EQ(player().getCurDiamond(), 5450) << "only a player's first are doubled";
    load(copy);
    EXPECT_EQ(player().getCurDiamond(), 570) << "the server had it, but its answer was lost";
    sync(R"({"state":"save"})");
    load(rich("5000"));
    EXPECT_EQ(player().getCurDiamond(), 5450) << "another phone had replaced the server's";
    EXPECT_EQ(sdk.count("trackRevenue(pack_1, tabbykeep.diamonds.1, USD)"), 1);
}

TEST_F(Account, GetsAllThatAnOlderGameHasNoted) {
    reachLobby();
    settings.setText("store_unsynced", "tabbykeep.diamonds.1\ntabbykeep.diamonds.1");
    for (const char* diamonds : {"5000", "6000"}) {
        load(rich(diamonds));
        EXPECT_EQ(player().getCurDiamond(), std::stoi(diamonds) + 200);
    }
    load(cDataBase::getData());
    EXPECT_EQ(player().getCurDiamond(), 6200);
}

// What is left here must not take the whole copy's place.
TEST_F(Account, IsAskedForBeforeADamagedSaveGoesThere) {
    TempFolder folder;
    StoredSettings repaired(folder.path + "settings.db");
    Replace<Settings> use(repaired);
    repaired.setFlag("settings_repaired", true);
    repaired.setText("db_stage_level", "Stage_1:3;");
    repaired.setText("db_misc", LEARNT);
    repaired.setText("UserSessionId", "old");
    repaired.setNumber("misc_auto_sync", 0);
    repaired.commit();
    repaired.reopen();
    launch();
    wait(2);
    press("root/btnClose");
    wait(5);
    EXPECT_EQ(sceneName(), "sLobby");
    EXPECT_EQ(repaired.state(), Settings::State::Ready);
    EXPECT_EQ(takeCommands(), "login sync_account ");
    EXPECT_NE(repaired.text("UserSessionId", ""), "old") << "the server asks only who comes with another";

    signIn("");  // nobody can ask, but the makers may bring the whole copy back
    player().autoSave();
    EXPECT_EQ(takeCommands(), "");
    Clock::setUnixTime(double(Clock::unixTime()) + 8 * 86400);
    player().autoSave();
    EXPECT_EQ(takeCommands(), "auto_save ");
}

// Two phones would pass for one, and the older save for the latest.
TEST_F(Account, IsAskedForWhereABackupBroughtTheSave) {
    reachLobby();
    std::string session = cUserProfiler::getSessionId();
    takeCommands();
    sLobby::_lastSyncAccount = 0;
    int64_t here = settings.number("save_here_since", 0);
    settings.setNumber("save_here_since", here - 86400);
    cGameUtils::reloadGame();
    wait(12);
    EXPECT_EQ(takeCommands(), "login sync_account ") << "nothing goes over the server's copy";
    EXPECT_NE(cUserProfiler::getSessionId(), session);
    EXPECT_EQ(settings.number("save_here_since", 0), here);

    sLobby::_lastSyncAccount = 0;
    cUserProfiler::setSaveDoubtful(false);
    cUserProfiler::setAutoSyncAcc(false);
    settings.setNumber("save_here_since", here - 86400);
    cGameUtils::reloadGame();
    wait(12);
    EXPECT_EQ(takeCommands(), "login ") << "nor over the silent one";
}

TEST_F(Account, IsAskedForWhenOthersHavePlayedWithIt) {
    reachLobby();
    for (auto* email : {"cat@home.test", "dog@home.test"}) {
        signIn(email);
        sync(R"({"state":"save"})");
    }
    std::string session = cUserProfiler::getSessionId();
    signIn("cat@home.test");
    takeCommands();
    player().syncAccount();
    player().autoSave();
    EXPECT_EQ(takeCommands(), "sync_account ");
    EXPECT_NE(cUserProfiler::getSessionId(), session);
    std::string copy = cDataBase::getData();
    answer(R"({"state":"conflict"})");
    answer(R"({"state":"login","user_id":"player_1","data":")" + copy + "\"}");
    EXPECT_TRUE(cDialog::find<cDialogConfirm>()) << "both have sent the same copy";
}

// On a new phone, or in another place of this one.
TEST_F(Account, GoesOnFromTheServersCopyUnasked) {
    reachLobby();
    std::string copy = R"({"state":"login","user_id":"player_1","data":")" + cDataBase::getData() + "\"}";
    sync(R"({"state":"save"})");
    player().addGold(5);
    sync(R"({"state":"conflict"})");
    answer(copy);
    EXPECT_FALSE(cDialog::find<cDialogConfirm>());
    ASSERT_EQ(backend.requests.back().tag, "sync_account");
    answer(R"({"state":"conflict"})");
    answer(copy);
    EXPECT_TRUE(cDialog::find<cDialogConfirm>()) << "a server that insists";

    cPvPUser::setUnsentResult("win_pvp|100|0|");
    press("root/btnConfirm");
    wait(5);
    EXPECT_EQ(cPvPUser::getUnsentResult(), "") << "the battle of another save";
    player().addGold(5);
    sync(R"({"state":"conflict"})");
    answer(copy);
    EXPECT_FALSE(cDialog::find<cDialogConfirm>()) << "it was taken from there";
}

TEST_F(Account, WaitsForAnUpdateSignedOut) {
    reachLobby();
    sync(R"({"state":"force_update"})");
    EXPECT_EQ(sdk.count("logOutStatic()"), 1);
    EXPECT_TRUE(cDialog::find<cDialogYesNo>());
    press("root/btnConfirm");
    EXPECT_EQ(sdk.count("ratingUs()"), 1);
}

TEST_F(Account, TellsOfAClockThatIsFarOff) {
    settings.setText("db_stage_level", "Stage_1:3;");
    launch();
    wait(2);
    backend.answer(R"({"time_server":{"_seconds":1800300000}})");
    wait(3);
    EXPECT_NE(backend.requests.back().body.find("&time_banned_shift=3&"), std::string::npos) << "at once";
    for (auto [skew, shift] : {std::pair{172799, ""},
                               {-172800, "&time_banned_shift=2"},
                               {5 * 86400, "&time_banned_shift=5"},
                               {259199, "&time_banned_shift=2"}}) {
        player().setTimeLocalLogin(cUtils::getCurTime());
        player().setTimeServerLogin(int(Clock::unixTime()) - skew);
        player().autoSave();
        const std::string& body = backend.requests.back().body;
        size_t end = body.find("&data=");
        EXPECT_TRUE(body.substr(0, end).ends_with("crystal=0" + std::string(shift))) << skew;
    }
    const cDataSet& user = *cDataBase::getTable(db_user);
    EXPECT_EQ(user.getInt("track_banned_time"), 4);
    EXPECT_EQ(user.getInt("banned_time_leak_shift"), 5);
    EXPECT_TRUE(cDialog::find<cDialogClose>());
}
