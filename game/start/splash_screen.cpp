#include "game/start/splash_screen.h"

#include "engine/draw/picture.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/battle/waves/wave_generation.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/startup.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/goods/chest_system.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/raid/raid_system.h"
#include "game/rules/shop/black_market.h"
#include "game/rules/shop/shop_item.h"
#include "game/rules/shop/skip_ads.h"
#include "game/screens/campaign/modes.h"
#include "game/screens/lobby/user_exp_com.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/start/preparation.h"
#include "game/ui/counting.h"
#include "game/ui/node_action.h"
#include "game/ui/scene_system.h"

// Every start puts it off by another day.
static void schedulePlayersReturn() {
    constexpr int kDay = 86400000;  // milliseconds
    constexpr int kNotice = 5;
    qmxSDKv2::sendPushNotify(cText::getText(text_notify, "txt_welcome_back_title"),
                             cText::getText(text_notify, "txt_welcome_back"), kDay, kNotice);
}

static void startRules() {
    cSingleton<cDataJson>::GetInstance();
    cSingleton<cDataBase>::GetInstance();
    cSingleton<cRaidSystem>::GetInstance()->loadRaid();
    cSingleton<cQuestDailySystem>::GetInstance()->checkToRefeshQuest();
    cSingleton<cWaveGeneration>::GetInstance();
    cSingleton<cChestSystem>::GetInstance();
    cShopItem::checkFreeShop();
    player().getBlackMarket()->checkLoad();
}

static void reportFirstOpen() {
    constexpr const char* kKey = "FirstLogin";
    auto* misc = cDataBase::getTable(db_misc);
    if (misc->getInt(kKey) != 0) return;
    qmxSDKv2::trackByteBrew("first_open", "");
    misc->setInt(kKey, 1);
}

// A pass without an end begins now. With one that has ended, ads stay skipped until the next start.
static void checkBattlePass() {
    if (arena().isBattlePass() && player().getTimeEndBattlePass() == 0) {
        player().getSkipAds()->setSkipAllAds(true);
        player().setTimeEndBattlePass();
    }
    arena().checkEndBattlePass();
}

static void startAds() {
    qmxAdReward::refesh();
    qmxAdReward::loadNativeAds();
}

static void loadFirstSheets() {
    for (auto* sheet :
         {"icons/promotion/promotions.plist", "armies/army_cat/cat_body.plist",
          "armies/zombie/zombie_walker/zombie_walker.plist", "armies/zombie/zombie_giant/zombie_giant.plist",
          "armies/zombie/vampire/vampire.plist", "armies/zombie/skeleton_warrior/skeleton_warrior.plist",
          "armies/zombie/skeleton/skeleton.plist"})
        Pictures::loadSheet(sheet);
}

static void startSystems() {
    startRules();
    qmxAdReward::_isSkipAds = player().getSkipAds()->isSkipAllAds();
    cUserExpCom::begin();
    reportFirstOpen();
    checkBattlePass();
    startAds();
    loadFirstSheets();
}

sSplashScreen::sSplashScreen() = default;
sSplashScreen::~sSplashScreen() = default;

bool sSplashScreen::init() {
    sScene::init("scenes/splash_screen.csb");
    _layoutAction->playActionLoop("idle");
    if (auto* background = getUI()->find("bg")) cUtils::expandScaleBG(background, GAME_SIZE);
    if (auto* bar = getUI()->find<LoadingBar>("loading")) {
        bar->setPercent(0);
        bar->setSliced(true);
        bar->run(LoadingTo::create(0.25f, 100));
    }
    schedulePlayersReturn();
    qmxSDKv2::loadRemoteConfig();
    run(act::sequence({act::delay(1.25f), act::call(startSystems)}));
    _preparation = Preparation::forLobby();
    addChild(_preparation);
    run(act::sequence({act::delay(2.25f), act::call([this] { loadToGame(); })}));
    return true;
}

void sSplashScreen::onEnter() {
    if (auto* version = getUI()->find<Text>("lblVersion")) version->setText(std::string("v") + VERSION);
}

void sSplashScreen::loadToGame() {
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("login_to_game", "", 1);
    if (player().getNumMisc("time_created") == 0) player().setNumMisc("time_created", cUtils::getCurTime());
    qmxSDKv2::setUserProperty("user_id", player().getUserId());
    cStartup::end();

    if (cSingleton<cLocationMap>::GetInstance()->getCurStage(1) == 0) return cGameUtils::playCampaign(1, 0);
    cSceneSystem::setScene(scene_lobby)->addChild(_preparation);
}
