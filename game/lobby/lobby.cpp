#include "game/lobby/lobby.h"

#include "engine/widgets/widget.h"
#include "game/core/game_utils.h"
#include "game/core/loading_to_game.h"
#include "game/core/screen_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/data/stage.h"
#include "game/lobby/location_map.h"
#include "game/lobby/wave_gold_endless.h"
#include "game/profile/user_profiler.h"
#include "game/services/qmx_account.h"
#include "game/services/qmx_sdk.h"
#include "game/services/sale.h"

// The next stage that the player has not won.
static void playCampaign() {
    auto* stage = make<cStage>();
    stage->load(1, cSingleton<cLocationMap>::GetInstance()->getCurStage(1), cStage::CAMPAIGN, 0);
    sLoadingToGame::toBattle(stage);
}

struct Place {
    const char* touch;  // on the map
    void (*enter)();
};
constexpr Place kPlaces[]{
    {"location/location_0/touch", &playCampaign},
    {"location_endless/location_0/touch", &cGameUtils::playEndlessMode},
    {"pvp/node_arena/touch", &cGameUtils::playPvPMode},
};

bool sLobby::init() {
    sScene::init("scenes/lobby.csb");
    return true;
}

void sLobby::onEnter() {
    qmxSDKv2::logScreen(SCREEN_NAME[screen_lobby]);
    cGameUtils::checkInternet();
    cGameUtils::checkCheatTimeServer();
    cUtils::autoAlignment(this);
    for (const Place& place : kPlaces) {
        auto* touch = getUI()->find<Widget>(std::string("scroll_location/location_0/") + place.touch);
        if (!touch) continue;
        touch->onClick([&place] {
            cSound::playClick();
            if (!cGameUtils::checkIsBanned()) place.enter();
        });
    }
    cSingleton<cLocationMap>::GetInstance()->_winPoints = 0;  // seen
    cSingleton<cWaveGoldEndless>::GetInstance()->checkZombies();
    cSound::playMusic("musics/bgm_lobby.mp3", true);
    cGameUtils::checkIsBanned();
    checkSyncAccount();
    cSale::deliverPaid();
}

void sLobby::checkSyncAccount() {
    constexpr int kPause = 1800;  // seconds
    if (!qmxSDKv2::isNetworkConnected())
        return cGameUtils::showWarning(cText::getText(text_main, "txt_wifi_problem"), {255, 0, 0});
    if (cUtils::getCurTime() - _lastSyncAccount <= kPause) return;
    _lastSyncAccount = cUtils::getCurTime();
    auto* player = cSingleton<cUserProfiler>::GetInstance();
    if (qmxAccount::isLogin() && cUserProfiler::isAutoSyncAcc()) player->syncAccount();
    if (qmxSDKv2::getRemoteInt("auto_save") == 0) player->autoSave();
}

void sLobby::onExit() {
    cSound::stopMusic();
}
