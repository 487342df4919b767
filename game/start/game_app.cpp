#include "game/start/game_app.h"

#include "engine/scene/loop.h"
#include "engine/services/device.h"
#include "engine/widgets/text_shade.h"
#include "game/battle/boosts/dialog_buy_speed.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/dialog_exit.h"
#include "game/battle/waves/dialog_continue_endless.h"
#include "game/core/data_base.h"
#include "game/core/json.h"
#include "game/core/sound.h"
#include "game/core/startup.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/game_config.h"
#include "game/rules/server/http_server.h"
#include "game/rules/server/server_time.h"
#include "game/screens/arena/leaderboard.h"
#include "game/services/iap_utils.h"
#include "game/services/qmx_ad_reward.h"
#include "game/ui/colours.h"
#include "game/ui/scene_system.h"

App* createApp() {
    return new cGameApp();
}

// What the makers give a release: its servers, and its key at the store.
static void readDeployment() {
    const ulo::Json deployment("jsons/deployment.ulo");
    for (auto [setting, key] : {std::pair{&cHttpServer::_baseUrl, "backend"},
                                {&cLeaderboard::_host, "old_leaderboard"},
                                {&IAP_Utils::_publicKey, "store_key"}})
        if (std::string given = deployment.toString(key); !given.empty()) *setting = given;
}

void cGameApp::launched() {
    readDeployment();  // who runs the game may set others after this
    setTextShade(&colours::readable);
    cUtils::checkMultiScreen();
    Device::get().keepAwake(true);
    cSound::checkSave();
    cStartup::begin();
    cSceneSystem::setScene(scene_logo);
}

// At the logo the save may still be closed: who asks for the player makes a new one, in the old one's place.
static bool isPlayerHere() {
    return cSingleton<cDataBase>::s_instance;
}

void cGameApp::enteredBackground() {
    _timeEnterBackground = cUtils::getCurTime();
    if (isPlayerHere()) player().setTimeLocalInterrupt(_timeEnterBackground);
    cSound::pauseAll();
    Loop::halt();
}

// A battle waits for the player, unless it does so already.
static void pauseBattle() {
    auto* battle = cGameView::_gameViewInstance;
    if (!battle || !battle->isPausable()) return;
    if (cDialog::find<cDialogExit>() || cDialog::find<cDialogBuySpeed>() ||
        cDialog::find<cDialogContinueEndless>())
        return;
    cDialogExit::pauseBattle();
}

void cGameApp::enteredForeground() {
    constexpr int kLongAway = 240;  // seconds
    Loop::resume();
    cSound::resumeAll();
    qmxAdReward::refesh();
    if (_timeEnterBackground > 0 && cUtils::getCurTime() - _timeEnterBackground > kLongAway)
        qmxAdReward::showInterstitialAd();
    if (!std::exchange(qmxAdReward::_isShowedInter, false)) pauseBattle();
    if (!isPlayerHere()) return;
    cGameUtils::checkInternet();
    cGameUtils::checkCheatTimeServer();
}
