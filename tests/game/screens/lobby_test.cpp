#include "game/screens/lobby/lobby.h"

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/shop/shop_item.h"
#include "game/rules/shop/skip_ads.h"
#include "game/screens/campaign/dialog_play_endless.h"
#include "game/screens/gear/dialog_black_smith.h"
#include "game/screens/gifts/progress_gift.h"
#include "game/screens/goods/dialog_chest_open.h"
#include "game/screens/lobby/user_exp_com.h"
#include "game/screens/settings/dialog_setting.h"
#include "game/screens/shop/top_bar.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "tests/game/game_run.h"

class Lobby : public GameRun {
protected:
    void visit(int stagesWon) {
        settings.setText("db_stage_level", "Stage_1:" + std::to_string(stagesWon) + ";");
        launch();
        wait(5);
        ASSERT_EQ(sceneName(), "sLobby");
    }
    static Node* place(const std::string& path) { return ui()->find("scroll_location/location_0/" + path); }
    static std::string words(Node* node, const std::string& path) { return node->find<Text>(path)->text(); }
};

TEST_F(Lobby, OpensThePlacesThatTheCampaignHasReached) {
    const std::string kTower = "location_endless/location_0";
    visit(7);
    EXPECT_EQ(words(place(kTower), "title/lblName"), "Stage 9");
    EXPECT_TRUE(place(kTower)->isGrey());
    click(place(kTower), "touch");
    EXPECT_EQ(cDialog::find<cDialogPlayEndless>(), nullptr);

    cDataBase::getTable(db_stage_level)->setInt("Stage_1", 8);
    cSceneSystem::setScene(scene_lobby);
    wait(1);
    EXPECT_EQ(words(place(kTower), "title/lblName"), "Endless battle");
    EXPECT_FALSE(place(kTower)->isGrey());
    EXPECT_EQ(words(place(kTower), "gold_endless/lblCur"), "5/5") << "gold zombies wait there";
    click(place(kTower), "touch");
    EXPECT_NE(cDialog::find<cDialogPlayEndless>(), nullptr);

    click(place("pvp/node_arena"), "touch");  // still closed, but the player is offline
    ASSERT_NE(cDialog::find<cDialogClose>(), nullptr);
    EXPECT_EQ(words(cDialog::find<cDialogClose>()->getUI(), "root/lblContent"), "No connection");
}

TEST_F(Lobby, OpensWhatANameIsWrittenBelow) {
    constexpr Vec2 kLowerHalf{0, -8};
    visit(25);
    closeNews();
    auto* map = ui()->find<ScrollView>("scroll_location");
    for (auto [percent, name] : {
             std::pair{0, "scroll_location/location_0/training/title"},
             {0, "scroll_location/location_0/wheel/title"},
             {0, "scroll_location/location_0/black_market/title"},
             {0, "daily_gift/touch/pill"},
             {0, "btn_arena_pass/root/time"},
             {0, "win_label/points"},
             {50, "scroll_location/location_0/location_endless/location_0/title"},
             {100, "scroll_location/location_0/pvp/node_arena/title"},
             {100, "scroll_location/location_0/air_ship/air_ship/root/btn_raid"},
         }) {
        map->jumpToPercentHorizontal(float(percent));
        Vec2 finger = ui()->find(name)->worldPosition() + kLowerHalf;
        drag(finger, finger);
        wait(1);
        EXPECT_FALSE(cDialog::_dialogList.empty()) << name;
        closeNews();
    }
}

TEST_F(Lobby, ClosesTheRowOfTabsWhenLockedOnesAreTakenAway) {
    sdk.setRemote("remove_when_lock", 1);
    visit(1);
    std::vector<float> row;
    for (auto& tab : ui()->find("bot_bar")->children())
        if (tab->isVisible()) row.push_back(tab->position().x);
    ASSERT_FALSE(row.empty());
    for (size_t i = 0; i < row.size(); ++i) EXPECT_EQ(row[i], -60 - 110 * float(row.size() - 1 - i));
    EXPECT_TRUE(ui()->find("bot_bar/btnSpell/question")->isVisible());
}

TEST_F(Lobby, LetsThePlayerUseTheForgeEarly) {
    visit(1);
    EXPECT_FALSE(ui()->find("bot_bar/btnForg/lock")->isVisible());
    click(ui(), "bot_bar/btnForg/bg");
    EXPECT_NE(cDialog::find<cDialogBlackSmith>(), nullptr);
}

// What is forged is better than what the cats wear, and a feat of its own.
TEST_F(Lobby, MarksWhatWasDoneOnAPage) {
    visit(1);
    closeNews();
    auto isMarked = [](const char* tab) { return ui()->find(format("bot_bar/%s/notify", tab))->isVisible(); };
    cSingleton<cQuestDailySystem>::GetInstance()->claimQuest("login_to_game");
    cEquipment piece(equip_weapon, 0);
    while (piece.getStar() < 3) piece = cEquipment(equip_weapon, piece.index + 1);
    int material = piece.getEquipmentMaterial().index;
    for (cArmyData* cat : armies().getListArmyUnlocked()) cat->setEquipId(equip_weapon, material);
    ASSERT_FALSE(isMarked("btnTalent") || isMarked("btnQuest"));

    click(ui(), "bot_bar/btnForg/bg");
    cSingleton<cListEquipment>::GetInstance()->addEquip(equip_weapon, material, 3);
    EXPECT_TRUE(piece.evovleEquip(1, true));
    back();
    wait(1);
    EXPECT_TRUE(isMarked("btnTalent"));
    EXPECT_TRUE(isMarked("btnQuest"));
}

TEST_F(Lobby, MarksTabsWhereThereIsSomethingToDo) {
    visit(40);
    closeNews();
    auto marked = [] {
        std::string tabs;
        for (auto& tab : ui()->find("bot_bar")->children())
            if (Node* mark = tab->child("notify"); mark && mark->isVisible()) tabs += tab->name() + " ";
        return tabs;
    };
    EXPECT_EQ(marked(), "btnShop btnQuest ");
    cListUnitContent("weapon:0:3|castle_material:wood:5|money:gold:1000").acquireAll();
    cSingleton<cUserNotify>::GetInstance()->setNewBag(true);
    cDialog::createDialog<cDialogSetting>()->close();
    wait(1);
    EXPECT_EQ(marked(), "btnSpell btnTalent btnShop btnCastle btnForg btnQuest ");
}

TEST_F(Lobby, QuickSettingsGoWithTheSettingsPage) {
    visit(1);
    Node* panel = ui()->find("node_setting/igm");
    auto press = [this](Node* place, const char* button) {
        click(place, button);
        wait(1);
    };
    press(panel, "btnSetting");
    press(panel, "setting_bg/btnMusic");
    loudspeaker.log.clear();
    press(panel, "setting_bg/btnMusic");
    EXPECT_NE(loudspeaker.log.find("musics/bgm_lobby.mp3"), std::string::npos) << "it plays again";

    press(ui(), "btnSetting/bg");
    press(cDialog::find<cDialogSetting>()->getUI(), "root/cbMusic/check/bg");
    back();
    wait(1);
    press(panel, "btnSetting");
    EXPECT_TRUE(panel->find("setting_bg/btnMusic/ic_mute")->isVisible());
}

TEST_F(Lobby, ShowsNewAmountsWhenTheRewardHasBeenSeen) {
    visit(3);
    auto* wallet = sLobby::getInstance()->getTopBar();
    std::string before = words(wallet->owner(), "lblDiamond");
    wallet->setEnableRefesh(false);
    player().addDiamond(1980);
    EXPECT_EQ(words(wallet->owner(), "lblDiamond"), before);
    wallet->setEnableRefesh(true);
    EXPECT_EQ(words(wallet->owner(), "lblDiamond"), before) << "it counts from there";
    wait(1);
    EXPECT_EQ(words(wallet->owner(), "lblDiamond"), "2.000");
}

TEST_F(Lobby, RemindsOnlyOfWhatThePlayerHasReached) {
    constexpr std::string_view kReminder = "sendPushNotify(";
    auto reminders = [&] {
        std::string titles;
        for (auto& call : std::exchange(sdk.calls, {}))
            if (call.starts_with(kReminder))
                titles += call.substr(kReminder.size(), call.find(',') - kReminder.size()) + "; ";
        return titles;
    };
    visit(1);
    EXPECT_EQ(reminders(), "Your cats miss you; ");
    cDataBase::getTable(db_stage_level)->setInt("Stage_1", 12);
    cShopItem::checkFreeShop();
    cSceneSystem::setScene(scene_lobby);
    wait(1);
    EXPECT_EQ(reminders(), "New goods in the shop; The airship has new missions; ");
}

TEST_F(Lobby, AsksBeforeTheGameIsLeft) {
    visit(3);
    closeNews();
    click(sLobby::getInstance()->getProgressGift()->owner(), "btn_info");
    back();  // closes the explanation
    wait(1);
    EXPECT_EQ(cDialog::find<cDialogConfirm>(), nullptr);
    back();
    wait(1);
    EXPECT_FALSE(phone.hasLeft);
    click(cDialog::find<cDialogConfirm>()->getUI(), "root/btnConfirm");
    EXPECT_TRUE(phone.hasLeft);
}

TEST_F(Lobby, GivesTheChestOfAFullBarOnce) {
    settings.setText("db_user", "GIFT_POINT:7;");
    visit(3);
    auto* gift = sLobby::getInstance()->getProgressGift();
    gift->runEffect(1, 0);
    wait(0.4);  // the medal is large just now
    click(gift->owner(), "touch");
    EXPECT_NE(cDialog::find<cDialogChestOpen>(), nullptr);
    EXPECT_EQ(words(gift->owner(), "progress/lblExp"), "#FFFFFF#2/5");
    click(gift->owner(), "touch");
    EXPECT_EQ(player().getGiftPoint(), 2);
    EXPECT_EQ(cSingleton<cLocationMap>::GetInstance()->getCurGiftIdx(1), 1);
    wait(1);
    EXPECT_FLOAT_EQ(gift->owner()->find("progress/ic")->scale(), 0.7f);
}

TEST_F(Lobby, FillsTheLevelWhenTheExperienceHasArrived) {
    visit(3);
    closeNews();
    wait(5);
    Node* bar = sLobby::getInstance()->getUserExp()->owner();
    std::string before = words(bar, "touch/lblExp");
    cSingleton<cUserLevel>::GetInstance()->addExp(20);
    wait(1);
    EXPECT_EQ(words(bar, "touch/lblExp"), before) << "it still flies";
    wait(3);
    EXPECT_TRUE(words(bar, "touch/lblExp").starts_with("20/"));

    auto* level = cSingleton<cUserLevel>::GetInstance();
    level->addExp(level->getExpRequire() - 15);
    cSceneSystem::setScene(scene_lobby);
    wait(0.1);
    bar = sLobby::getInstance()->getUserExp()->owner();
    std::string need = "/" + std::to_string(level->getExpRequire());
    EXPECT_EQ(words(bar, "touch/lblExp"), "0" + need) << "a new level begins with nothing";
    closeNews();
    float fullest = 0;
    for (int i = 0; i < 50; ++i, wait(0.1))
        fullest = std::max(fullest, bar->find<LoadingBar>("touch/loading")->percent());
    EXPECT_GT(fullest, 75) << "the old one is filled first";
    EXPECT_EQ(words(bar, "touch/lblExp"), "5" + need);

    level->addExp(level->getExpRequire() - 6);
    wait(5);
    level->addExp(1);  // a new level while the lobby is there
    wait(0.1);
    closeNews();
    float emptiest = 100;
    auto filled = [&] { return bar->find<LoadingBar>("touch/loading")->percent(); };
    for (int i = 0; i < 90 && filled() < 100; ++i, wait(0.05)) emptiest = std::min(emptiest, filled());
    EXPECT_EQ(filled(), 100);
    EXPECT_GT(emptiest, 75) << "it goes on from where it stands";

    wait(5);
    level->addExp(1);
    click(bar, "touch");
    EXPECT_TRUE(words(bar, "touch/lblExp").starts_with("1/")) << "as on the page that opens";
}

TEST_F(Lobby, LetsGiftPointsFlyOnceNothingLiesOverTheBar) {
    visit(3);
    closeNews();
    wait(5);
    auto isFlying = [] { return sLobby::getInstance()->getProgressGift()->isFilling(); };
    cSingleton<cLocationMap>::GetInstance()->_winSource = cLocationMap::STAGE_WON;
    cSingleton<cLocationMap>::GetInstance()->_winPoints = 1;
    player().addGiftPoint(1);
    cDialog::createDialog<cDialogSetting>();
    sLobby::getInstance()->updateEffectGiftPoint();
    wait(1);
    EXPECT_FALSE(isFlying());
    closeNews();
    wait(1);
    EXPECT_TRUE(isFlying());
}

// --- The gift for an ad

class LobbyGift : public Lobby {
protected:
    void wantAd() {
        visit(3);
        EXPECT_TRUE(gift("root_wait")) << "the first one comes after three minutes";
        pass(181);
        EXPECT_TRUE(gift("root"));
        wealth = worth();
    }
    void pass(double seconds) {
        Clock::setUnixTime(double(Clock::unixTime()) + seconds);
        wait(seconds);
    }
    static bool gift(const char* part) { return ui()->find(std::string("ads_free/") + part)->isVisible(); }
    static int worth() { return player().getCurGold(); }

    int wealth = 0;
};

TEST_F(LobbyGift, IsPaidOnceForATicket) {
    wantAd();
    player().getSkipAds()->addSkipAds(2);
    std::string promised = words(ui(), "ads_free/root/lblValue");
    click(ui(), "ads_free/root/btnGet");
    int paid = worth() - wealth;
    EXPECT_EQ("x" + std::to_string(paid), promised);
    ui()->find<Widget>("ads_free/root/btnGet")->click();  // by another finger
    EXPECT_EQ(worth() - wealth, paid);
    EXPECT_TRUE(gift("root_wait"));
}

TEST_F(LobbyGift, IsPaidWhenTheVideoEndsAfterTheLobby) {
    wantAd();
    sdk.answer("org/qmxSDK/qmxAdReward", "isAdsAvailable", "()Z", true);
    click(ui(), "ads_free/root/btnGet");
    cSceneSystem::setScene(scene_loading);
    wait(0.1);
    ASSERT_TRUE(qmxAdReward::_callBackSuccess);
    qmxAdReward::_callBackSuccess(false);
    EXPECT_GT(worth(), wealth);
}
