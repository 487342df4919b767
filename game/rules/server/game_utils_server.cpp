#include <cstdlib>

#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/gifts/daily_gift.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/game_config.h"
#include "game/rules/server/http_server.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/game_utils.h"
#include "game/ui/scene_system.h"

void cGameUtils::checkInternet() {
    if (qmxSDKv2::isNetworkConnected()) cSingleton<cGameConfig>::GetInstance()->checkLoad();
}

bool cGameUtils::checkCheatTimeServer() {
    constexpr int kMostAway = 1800;  // seconds
    if (qmxSDKv2::getRemoteInt("enable_check_cheat", 1) == 0) return false;
    int away = cSingleton<cUserProfiler>::GetInstance()->getTimeLocalInterrupt();
    bool isLong = away != 0 && std::abs(cUtils::getCurTime() - away) > kMostAway;
    if (isLong) reloadGame();
    return isLong;
}

int cGameUtils::getCurTimeServer() {
    auto* profile = cSingleton<cUserProfiler>::GetInstance();
    if (profile->getTimeServerLogin() == 0) return cUtils::getCurTime();
    int64_t serverLogin = profile->getTimeServerLogin() - cUtils::MILLISECONDS_OF_1_1_2010;
    return int(cUtils::getCurTime() + serverLogin - profile->getTimeLocalLogin());
}

int cGameUtils::getSecondDailyGiftRefesh() {
    return DailyGifts::getWait().left();
}

bool cGameUtils::checkIsBanned() {
    const char* reason = cGameConfig::isBanned()       ? "txt_you_banned"
                         : cGameConfig::isBannedTime() ? "txt_you_banned_cheat_time"
                                                       : nullptr;
    if (!reason) return false;
    cDialog::createDialog<cDialogClose>()->setContent(cText::getText(text_main, reason));
    return true;
}

bool cGameUtils::isForceUpdate(int version) {
    return version > cHttpServer::kClientVersion;
}

void cGameUtils::reloadGame() {
    cSceneSystem::restart();
}

static Node* waitingDialog() {
    return Loop::scene() ? Loop::scene()->child(cDialogWaiting::NODE_NAME) : nullptr;
}

bool cGameUtils::isShowWaitingNetwork() {
    return waitingDialog();
}

void cGameUtils::showWaitingNetwork(bool hideBackground) {
    if (isShowWaitingNetwork()) return;
    auto* dialog = cDialog::createDialog<cDialogWaiting>();
    if (hideBackground) dialog->hideBG();
}

void cGameUtils::hideWaitingNetwork() {
    if (Node* dialog = waitingDialog()) dialog->removeFromParent();
}
