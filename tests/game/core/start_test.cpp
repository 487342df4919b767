// From the launch to the first battle, and every way back.
#include <unistd.h>

#include <algorithm>

#include "engine/widgets/text.h"
#include "game/battle/cards/tip_merge.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/dialog_exit.h"
#include "game/battle/result/dialog_reward_end_game.h"
#include "game/core/data_base.h"
#include "game/core/random.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/season/event_season.h"
#include "game/rules/server/game_config.h"
#include "game/rules/server/server_time.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/skip_ads.h"
#include "game/screens/campaign/dialog_level_select.h"
#include "game/screens/campaign/dialog_play_endless.h"
#include "game/screens/campaign/modes.h"
#include "game/services/iap_utils.h"
#include "game/start/character_review.h"
#include "game/start/loading_to_game.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/scene_system.h"
#include "tests/game/core/given_files.h"
#include "tests/game/game_run.h"

class Start : public GameRun {
protected:
    void reachBattle(cStage::Mode mode = cStage::CAMPAIGN) {
        reachLobby();
        auto* stage = make<cStage>();
        stage->load(1, 1, mode, 0);
        cSceneSystem::toBattle(stage);
        ASSERT_EQ(wait(8), "sLoadingToGame sGamePlay");
    }
};

TEST_F(Start, LeadsANewPlayerIntoTheFirstBattle) {
    launch();
    EXPECT_EQ(wait(12), "sLogo sSplashScreen sLoadingToGame sGamePlay");
    EXPECT_EQ(sdk.count("logScreen(Playing Classic 1_1)"), 1);
    EXPECT_EQ(sdk.count("trackByteBrew(first_open, )"), 1);
    EXPECT_GT(cBoostSystem::getBoostTimeLeft(cBoostSystem::GAME_SPEED), 0) << "to try it";
    EXPECT_EQ(loudspeaker.log, "musics/ig_music_0.mp3\n");
    EXPECT_TRUE(std::ranges::any_of(
        cSingleton<cQuestDailySystem>::GetInstance()->getListQuest(),
        [](auto& task) { return task._type == "play_normal_stage" && task.isCanAcquire(); }));
    int created = player().getNumMisc("time_created");
    EXPECT_NEAR(created, 1'800'000'000 - 1262278800, 5);

    DroppedAtReload::dropAll();  // the next start, before the first stage is won
    launch();
    EXPECT_EQ(wait(12), "sLogo sSplashScreen sLoadingToGame sGamePlay");
    EXPECT_EQ(sdk.count("trackByteBrew(first_open, )"), 1);
    EXPECT_EQ(player().getNumMisc("time_created"), created);
}

TEST_F(Start, LeadsAReturningPlayerToTheLobbyAndOn) {
    reachLobby();
    click(ui(), "scroll_location/location_0/location/location_0/touch");
    wait(1);
    tap(cDialog::find<cDialogLevelSelect>()->getUI()->find("root/list_level_1/level_4"));
    EXPECT_EQ(wait(8), "sLoadingToGame sGamePlay");
    EXPECT_EQ(sdk.count("logScreen(Playing Classic 1_4)"), 1);
    for (const char* ads : {"showAdMobBanner()", "loadNativeAds()", "refesh()"})
        EXPECT_GT(sdk.count(ads), 0) << ads;
    EXPECT_EQ(cSceneSystem::_curSceneID, scene_loading) << "the loading scene enters the battle by itself";
}

TEST_F(Start, AsksTheServersAndTheStoreOfItsRelease) {
    app.reset(createApp());
    {
        GivenFiles release;
        release.addScrambled("jsons/deployment.ulo",
                             R"({"backend": "https://release.test/", "store_key": "its key"})");
        app->launched();
    }
    EXPECT_EQ(cHttpServer::_baseUrl, "https://release.test/");
    wait(2);
    EXPECT_TRUE(
        std::ranges::any_of(sdk.calls, [](auto& call) { return call.starts_with("initIAP(its key, "); }));
    IAP_Utils::_publicKey.clear();
}

TEST_F(Start, SpeaksTheDevicesLanguageUntilThePlayerHasOne) {
    struct Case {
        const char *saved, *device, *language;
    };
    for (auto& [saved, device, language] : {
             Case{"", "ru", "rus"},
             Case{"", "vi", "vie"},
             Case{"", "purr", "eng"},
             Case{"default_lang:rus;", "vi", "rus"},
         }) {
        DroppedAtReload::dropAll();
        settings.setText("db_misc", saved);
        phone.code = device;
        launch();
        wait(2);
        EXPECT_EQ(cText::getLanguage(), language) << device;
        EXPECT_EQ(cDataBase::getTable(db_misc)->getString("default_lang"), language);
    }
}

TEST_F(Start, ReloadsFromInsideAClickWithWhatWasRestored) {
    reachLobby();
    auto* user = cDataBase::getTable(db_user);
    user->setInt("gold_init", 777);
    user->updateString("user_id", "player_2");
    std::string copy = cDataBase::getData();
    user->setInt("gold_init", 1);
    user->updateString("user_id", "player_1");

    auto* button = make<Widget>();
    Loop::scene()->addChild(button);
    button->onClick([&] {
        ASSERT_TRUE(cDataBase::loadData(copy));
        cGameUtils::reloadGame();
        cSceneSystem::setScene(scene_loading);  // asked for in the same tick: must not save the old player
        player().setNumMisc("late", 5);
    });
    button->click();
    EXPECT_EQ(wait(5), "sLogo sSplashScreen sLobby");
    EXPECT_EQ(cDataBase::getTable(db_user)->getInt("gold_init"), 777);
    EXPECT_EQ(player().getNumMisc("late"), 0);

    ASSERT_EQ(backend.requests.size(), 2u);
    backend.answer(0, R"({"ban_status":"true"})");
    EXPECT_FALSE(cGameConfig::isBanned()) << "that was the player before";
    backend.answer(1, R"({"ban_status":"true"})");
    EXPECT_TRUE(cGameConfig::isBanned());
}

TEST_F(Start, ReloadsWhenTheLobbyIsEnteredLongAfterABreak) {
    reachLobby();
    app->enteredBackground();
    app->enteredForeground();
    Clock::setUnixTime(double(Clock::unixTime()) + 2400);
    cSceneSystem::toLobby();
    EXPECT_EQ(wait(15), "sLoadingToGame sLobby sLogo sSplashScreen sLobby") << "once";
}

TEST_F(Start, EndlessBattleGoesOnOrBeginsAnew) {
    auto open = [&](const char* save) {
        Loop::reset();
        DroppedAtReload::dropAll();
        settings.setText("db_endless_wave", save);
        reachLobby();
        cGameUtils::playEndlessMode();
        wait(1);
        return cDialog::find<cDialogPlayEndless>()->getUI();
    };
    Node* dialog = open("is_new:0;wave_saved:7;");
    EXPECT_EQ(dialog->find<Text>("root/lblContent")->text(), "Start the endless battle from wave 8?");
    click(dialog, "bg");
    EXPECT_EQ(wait(1), "");
    EXPECT_TRUE(cDialog::_dialogList.empty());

    click(open("is_new:0;wave_saved:7;"), "root/btnConfirm");
    EXPECT_EQ(wait(5), "sLoadingToGame sGamePlay");
    EXPECT_EQ(cDataBase::getTable(db_endless_wave)->getInt("wave_saved"), 7);
    EXPECT_EQ(sdk.count("logScreen(Playing custom - Endless best:8)"), 1);

    click(open("is_new:0;wave_saved:7;"), "root/btnClose");
    EXPECT_EQ(wait(5), "sLoadingToGame sGamePlay");
    EXPECT_EQ(cDataBase::getTable(db_endless_wave)->getInt("wave_saved"), 0);

    dialog = open("");
    EXPECT_EQ(dialog->find<Text>("root/lblContent")->text(), "Start the endless battle from wave 1?");
    EXPECT_FALSE(dialog->find("root/btnClose")->isVisible());
}

TEST_F(Start, LogsInUntilTheConfigurationIsThere) {
    sdk.answer("org/qmxSDK/qmxSDK", "isNetworkConnected", "()Z", true);
    sdk.setRemote("auto_save", 1);
    reachLobby();
    ASSERT_EQ(backend.requests.size(), 1u);
    EXPECT_EQ(backend.requests[0].url, "https://backend.test/login");
    EXPECT_EQ(backend.requests[0].body, "user_id=" + player().getUserId());

    cGameUtils::checkInternet();
    EXPECT_EQ(backend.requests.size(), 1u) << "one is under way";
    backend.fail();
    cGameUtils::checkInternet();
    EXPECT_EQ(backend.requests.size(), 2u);
    backend.answer(R"({"config":"broken {"})");
    cGameUtils::checkInternet();
    EXPECT_EQ(backend.requests.size(), 3u);

    auto* config = cSingleton<cGameConfig>::GetInstance();
    EXPECT_FALSE(config->isGift());
    backend.answer(R"({"config":"{\"gift\":true}","ban_status":"true","time_server":{"_seconds":1800001000},)"
                   R"("event_season":"{\"time_start\":{\"_seconds\":1800000500},\"hour_to_end\":1}"})");
    EXPECT_TRUE(cSingleton<cEventSeason>::GetInstance()->isEventInProcess()) << "on the server's clock";
    EXPECT_TRUE(config->isGift());
    EXPECT_TRUE(cGameConfig::isBanned());
    wait(10);
    EXPECT_EQ(cGameUtils::getCurTimeServer(), 1800001010 - 1262278800);
    cGameUtils::checkInternet();
    EXPECT_EQ(backend.requests.size(), 3u);
}

TEST_F(Start, GoesOnWithTheServersTimeWhenItOutgrowsAnInt) {
    constexpr int kNear = 130;  // seconds
    sdk.answer("org/qmxSDK/qmxSDK", "isNetworkConnected", "()Z", true);
    sdk.setRemote("auto_save", 1);
    reachLobby();
    backend.answer(R"({"config":"{}","time_server":{"_seconds":2200001000},)"
                   R"("event_season":"{\"time_start\":{\"_seconds\":2200000000},\"hour_to_end\":1}",)"
                   R"("pvp_season":"{\"end_season\":{\"_seconds\":2200087400}}"})");
    EXPECT_NEAR(cGameUtils::getCurTimeServer(), 2200001000 - 1262278800, kNear);
    EXPECT_TRUE(cSingleton<cEventSeason>::GetInstance()->isEventInProcess());
    EXPECT_NEAR(arena().getSeasonSecondLeft(), 86400, 2 * kNear);
}

TEST_F(Start, LoginTellsOfAnArenaBattleThatWasLeft) {
    reachBattle(cStage::ARENA);
    cSingleton<cHttpServer>::GetInstance()->requestLogin();
    EXPECT_FALSE(backend.requests.back().body.ends_with("&quit_arena=true")) << "it goes on";
    backend.answer(R"({"pvp":{"score":100}})");
    EXPECT_EQ(arena().getRankPoint(), 100);

    DroppedAtReload::dropAll();
    reachLobby();
    EXPECT_TRUE(backend.requests.back().body.ends_with("&quit_arena=true"));

    auto* stage = make<cStage>();
    stage->load(1, 1, cStage::CAMPAIGN, 0);
    cSceneSystem::toBattle(stage);
    wait(8);
    backend.answer(R"({"pvp":{"score":85}})");
    EXPECT_EQ(arena().getRankPoint(), 85);
    cSceneSystem::toLobby();
    wait(8);
    EXPECT_FALSE(arena().hasLeftBattle()) << "paid once, though the answer came during another battle";
}

TEST_F(Start, TellsInTheLobbyWhatComesTooLateForIt) {
    reachLobby();
    cSingleton<cHttpServer>::GetInstance()->startPvP();
    auto* stage = make<cStage>();
    stage->load(1, 1, cStage::CAMPAIGN, 0);
    cSceneSystem::toBattle(stage);
    backend.fail();  // in the same tick
    wait(8);
    EXPECT_TRUE(cDialog::_dialogList.empty());
    cSceneSystem::toLobby();
    wait(8);
    EXPECT_TRUE(cDialog::find<cDialogClose>());
}

TEST_F(Start, ComesBackFromTheBackground) {
    struct Case {
        const char* what;
        cStage::Mode mode;
        int away;
        bool showsAd, pauses, reloads, hasAd = true;
    };
    for (auto& [what, mode, away, showsAd, pauses, reloads, hasAd] : {
             Case{"soon", cStage::CAMPAIGN, 240, false, true, false},
             Case{"later", cStage::CAMPAIGN, 241, true, false, false},
             Case{"later, but nothing is advertised", cStage::CAMPAIGN, 241, true, true, false, false},
             Case{"just in time", cStage::CAMPAIGN, 1800, true, false, false},
             Case{"too late", cStage::CAMPAIGN, 1801, true, false, true},
             Case{"with the clock set back", cStage::CAMPAIGN, -1801, false, true, true},
             Case{"into the arena", cStage::ARENA, 10, false, false, false},
         }) {
        SCOPED_TRACE(what);
        DroppedAtReload::dropAll();
        reachBattle(mode);
        sdk.answer("org/qmxSDK/qmxAdReward", "isAdsInterReady", "()Z", hasAd);
        sdk.calls.clear();
        app->enteredBackground();
        EXPECT_TRUE(Loop::isHalted());
        EXPECT_TRUE(loudspeaker.isPaused);
        Clock::setUnixTime(double(Clock::unixTime()) + away);
        app->enteredForeground();
        EXPECT_FALSE(loudspeaker.isPaused);
        EXPECT_EQ(sdk.count("showInterstitialAd()") == 1, showsAd);
        EXPECT_EQ(cDialog::find<cDialogExit>() != nullptr, pauses);
        EXPECT_EQ(battle().isPause(), pauses);
        app->enteredForeground();
        EXPECT_EQ(cDialog::_dialogList.size(), size_t(pauses)) << "no second one";
        wait(0.1);
        EXPECT_EQ(sceneName() == "sLogo", reloads);
        EXPECT_EQ(sdk.count("hideAdMobBanner()") > 0, reloads) << "the battle may have kept it";
    }
}

TEST_F(Start, BattleStopsForTheBackKeyAndEndsInTheLobby) {
    reachBattle();
    auto* battle = cGameView::_gameViewInstance;
    back();
    wait(1);
    EXPECT_TRUE(battle->isPause());
    back();
    wait(1);
    EXPECT_FALSE(battle->isPause());
    EXPECT_TRUE(cDialog::_dialogList.empty());
    back();
    wait(1);
    click(cDialog::find<cDialogExit>()->getUI(), "root/btnConfirm/btn");
    back();  // the battle has ended
    wait(7);
    click(cDialog::find<cDialogRewardEndGame>()->getUI(), "bg");
    EXPECT_EQ(wait(4), "sLoadingToGame sLobby");
    EXPECT_EQ(cGameView::_gameViewInstance, nullptr);
    EXPECT_TRUE(cDialog::_dialogList.empty());
}

TEST_F(Start, LoadingShowsWhatThePlayerCanMergeByNow) {
    launch();
    wait(5);
    for (auto [won, army] : {std::pair{1, "Archer"}, {5, "Archer"}, {8, "Healer"}, {13, "Healer"}}) {
        cDataBase::getTable(db_stage_level)->setInt("Stage_1", won);
        cSceneSystem::toLobby();
        wait(0.1);
        auto* tip = ui()->find("root/tip")->component<cTipMerge>(cTipMerge::COMPONENT_NAME);
        ASSERT_TRUE(tip && tip->getFirstArmy()) << won;
        EXPECT_EQ(tip->getFirstArmy()->getId(), army) << won;
    }
}

TEST_F(Start, BattlePassSkipsAdsUntilItEnds) {
    settings.setText("db_pvp", "pvp_battle_pass:1;");
    reachLobby();
    EXPECT_TRUE(player().getSkipAds()->isSkipAllAds());
    EXPECT_NEAR(player().getTimeEndBattlePass(), cUtils::getCurTime(2592000), 5);

    Clock::setUnixTime(1'800'000'000 + 2592100);
    DroppedAtReload::dropAll();
    reachLobby();
    EXPECT_FALSE(arena().isBattlePass());
    EXPECT_FALSE(player().getSkipAds()->isSkipAllAds());
    EXPECT_TRUE(qmxAdReward::_isSkipAds) << "until the next start";
}

TEST_F(Start, CharacterViewerTurnsAndGrowsItsUnit) {
    reachLobby();
    auto* viewer = static_cast<sCharacterReview*>(cSceneSystem::setScene(scene_character_review));
    viewer->_characters = {"Swordsman", "Archer"};
    wait(0.1);
    auto choose = [&](const char* list, size_t item) {
        static_cast<Widget&>(*viewer->children()[0]->find(list)->children().at(item)).click();
        wait(0.1);
    };
    choose("list_char", 0);
    choose("list_char", 1);
    choose("list_action", 1);
    Node* preview = viewer->children()[0]->find("preview_area");
    auto* unit = preview->children().back()->component<cCharacterObj>(cNodeAction::COMPONENT_NAME);
    EXPECT_EQ(preview->find<Text>("lblAnim")->text(), "Anim: " + unit->getAction(1).getAnimName());
    EXPECT_TRUE(unit->isPlaying());
    float size = unit->getScaleX();

    click(preview, "btn_zoom_in");
    EXPECT_FLOAT_EQ(unit->getScaleX(), 2 * size);
    Vec2 box = preview->find("cbFlip")->worldPosition();
    for (float direction : {-1, 1}) {
        Input::finger(0, TouchPhase::Began, box);
        Input::finger(0, TouchPhase::Ended, box);
        wait(0.1);
        EXPECT_FLOAT_EQ(unit->getScaleX(), 2 * size * direction);
    }
}

TEST_F(Start, KeepsForTheLobbyWhatComesMeanwhile) {
    auto gold = [] { return player().getCurGold(); };
    reachLobby();
    int before = gold();
    sdk.answer("org/qmxSDK/qmxAdReward", "isAdsAvailable", "()Z", true);
    cGameUtils::watchAd([](bool) { cUnitContent("money:gold:50").acquire(false, false); });
    cSingleton<cHttpServer>::GetInstance()->requestGiftCode("CAT");
    size_t code = backend.requests.size() - 1;

    cGameUtils::reloadGame();
    BridgeInbox::deliver("org/qmxSDK/qmxAdReward.nativeAddRewarded", {1});
    EXPECT_EQ(wait(0.1), "sLogo");
    backend.answer(code,
                   R"({"status":"success","gift_id":"CAT","gift":"money:gold:7;material_army:Archer:1"})");
    EXPECT_EQ(wait(6), "sSplashScreen sLobby");
    EXPECT_EQ(gold(), before + 57);
}

TEST_F(Start, WaitsForASaveThatCannotBeRead) {
    struct Locked : StoredSettings {
        Locked() : StoredSettings(":memory:") {}
        State state() override { return tries < 2 ? State::InUse : State::Ready; }
        void reopen() override {
            if (++tries == 2) setText("db_stage_level", "Stage_1:3;");
        }
        int tries = 0;
    } save;
    Replace<Settings> inPlace(save);
    launch();
    for (int tries = 0; tries < 2; ++tries) {
        EXPECT_EQ(wait(5), tries ? "" : "sLogo");
        app->enteredBackground();  // the player makes room, or ends what holds it
        app->enteredForeground();
        ASSERT_TRUE(cDialog::find<cDialogClose>());
        EXPECT_TRUE(backend.requests.empty());
        tap(cDialog::find<cDialogClose>()->getUI()->find("root/btnClose"));
    }
    EXPECT_EQ(wait(6), "sSplashScreen sLobby");
}

// A phone's host may just exit: nothing is reset, and the services are the device's own.
TEST(StartDeathTest, TheProcessMayEndWhileASceneStands) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(
        {
            alarm(60);
            GameFolder folder("build/assets");
            Clock::setSteadySeconds(0);
            std::unique_ptr<App> app(createApp());
            app->launched();
            cHttpServer::_baseUrl.clear();
            for (int tick = 0; tick < 300; ++tick) {
                Clock::setSteadySeconds(tick / 60.0);
                Loop::tick();
            }
            cDialog::createDialog<cDialogClose>();
            std::exit(Loop::scene() ? 0 : 1);
        },
        testing::ExitedWithCode(0), "");
}
