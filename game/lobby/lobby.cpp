#include "game/lobby/lobby.h"

#include "game/core/game_utils.h"
#include "game/core/screen_names.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/services/qmx_sdk.h"

bool sLobby::init() {
    sScene::init("scenes/lobby.csb");
    return true;
}

void sLobby::onEnter() {
    qmxSDKv2::logScreen(SCREEN_NAME[screen_lobby]);
    cGameUtils::checkInternet();
    cGameUtils::checkCheatTimeServer();
    cUtils::autoAlignment(this);
    cSound::playMusic("musics/bgm_lobby.mp3", true);
    cGameUtils::checkIsBanned();
}

void sLobby::onExit() {
    cSound::stopMusic();
}
