#include "game/start/logo.h"

#include "engine/base/clock.h"
#include "engine/services/device.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/server/game_config.h"
#include "game/rules/server/http_server.h"
#include "game/rules/shop/store_orders.h"
#include "game/screens/arena/leaderboard.h"
#include "game/services/iap_utils.h"
#include "game/services/qmx_account.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/node_action.h"
#include "game/ui/scene_system.h"

bool sLogo::init() {
    sScene::init("logo/Logo_screen.csb");
    return true;
}

void sLogo::onEnter() {
    qmxSDKv2::logScreen(SCREEN_NAME[screen_logo]);
    Random::setSeed(int(Clock::unixTime()));
    cUtils::autoAlignment(this);
    _layoutAction->playActionNoLoop("show", [this] { changeScene(); });
}

// The language that the player has, or gets for good at the first start.
static void chooseLanguage() {
    constexpr const char* kKey = "default_lang";
    auto* misc = cDataBase::getTable(db_misc);
    std::string language = misc->getString(kKey);
    if (language.empty()) {
        std::string device = Device::get().language();
        language = device == "ru" ? cText::LANG_RUS : device == "vi" ? cText::LANG_VIE : cText::LANG_ENG;
        misc->updateString(kKey, language);
    }
    cText::setLanguage(language);
}

// What the makers give a release: its servers, and its key at the store.
static void readDeployment() {
    const ulo::Json& deployment = cDataJson::getJson("deployment.ulo");
    for (auto [setting, key] : {std::pair{&cHttpServer::_baseUrl, "backend"},
                                {&cLeaderboard::_host, "old_leaderboard"},
                                {&IAP_Utils::_publicKey, "store_key"}})
        if (std::string given = deployment.toString(key); !given.empty()) *setting = given;
}

// Each builds on those before it. What a reload has left alive is taken as it is.
static void startData() {
    cSingleton<cDataJson>::GetInstance();
    readDeployment();
    auto* balance = cSingleton<cDataBalance>::GetInstance();
    cSingleton<cDataBase>::GetInstance();
    balance->load();
    balance->armyList()->checkUnlockArmy(false);
    IAP_Utils::Init();
    StoreOrders::listen();
    qmxAdReward::listenToAds();
    qmxAccount::listenToLogin();
    cSingleton<cGameConfig>::GetInstance()->checkLoad();
    cSingleton<cDataCSV>::GetInstance();
    chooseLanguage();
}

void sLogo::changeScene() {
    _layoutAction->playActionNoLoop("hide", [] {
        startData();
        cSceneSystem::setScene(scene_splash);
    });
}
