#include "game/lobby/lobby.h"

#include <algorithm>

#include "engine/scene/loop.h"
#include "engine/widgets/widget.h"
#include "game/core/game_utils.h"
#include "game/core/screen_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/dialogs/dialog_level_select.h"
#include "game/dialogs/dialog_level_up.h"
#include "game/dialogs/settings/dialog_rate.h"
#include "game/dialogs/settings/dialog_setting.h"
#include "game/lobby/location_map.h"
#include "game/lobby/wave_gold_endless.h"
#include "game/profile/user_level.h"
#include "game/profile/user_profiler.h"
#include "game/services/qmx_account.h"
#include "game/services/qmx_sdk.h"
#include "game/services/sale.h"

static void openCampaign() {
    cDialog::addToScene(cDialogLevelSelect::create());
}

struct Place {
    const char* touch;  // on the map
    void (*enter)();
};
constexpr Place kPlaces[]{
    {"location/location_0/touch", &openCampaign},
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
    if (auto* button = getUI()->find<Widget>("btnSetting/bg"))
        button->onClick([] {
            cSound::playClick();
            cDialog::createDialog<cDialogSetting>();
        });
    showNews();
}

// One at a time.
void sLobby::showNews() {
    auto* level = cSingleton<cUserLevel>::GetInstance();
    if (level->getIsUserLevelUp()) {
        level->setIsUserLevelUp(false);
        cDialog::createDialog<cDialogLevelUp>();
    } else if (cDialogRate::isWanted()) {
        cDialog::createDialog<cDialogRate>();
    }
}

void sLobby::showLayout(bool isShown) {
    auto* lobby = dynamic_cast<sLobby*>(Loop::scene());
    if (!lobby) return;
    lobby->_pagesOver = std::max(0, lobby->_pagesOver + (isShown ? -1 : 1));
    lobby->getUI()->setVisible(lobby->_pagesOver == 0);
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
