#include "game/rules/server/game_config.h"

#include "game/core/data_base.h"
#include "game/core/text.h"
#include "game/rules/server/http_server.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/dialogs/dialog_close.h"

void cGameConfig::checkLoad() {
    if (_loadState != NOT_LOADED) return;
    _loadState = LOGIN_SENT;
    cSingleton<cHttpServer>::GetInstance()->requestLogin();
}

void cGameConfig::loadJson(std::string_view config) {
    _dataConfig.LoadData(config);  // keeps one that is there already
    _loadState = _dataConfig.exists() ? LOADED : NOT_LOADED;
}

bool cGameConfig::isGift() const {
    return isLoadSuccess() && _dataConfig.toBoolean("gift");
}

std::string cGameConfig::getVersion() const {
    return isLoadSuccess() ? _dataConfig.toString("version_android") : "";
}

bool cGameConfig::isBanned() {
    return cDataBase::getTable(db_user)->getInt("user_banned") == 1;
}

bool cGameConfig::isBannedTime() {
    return cDataBase::getTable(db_user)->getBool("user_banned_time");
}

void cGameUtils::checkInternet() {
    if (qmxSDKv2::isNetworkConnected()) cSingleton<cGameConfig>::GetInstance()->checkLoad();
}

bool cGameUtils::checkIsBanned() {
    const char* reason = cGameConfig::isBanned()       ? "txt_you_banned"
                         : cGameConfig::isBannedTime() ? "txt_you_banned_cheat_time"
                                                       : nullptr;
    if (!reason) return false;
    cDialog::createDialog<cDialogClose>()->setContent(cText::getText(text_main, reason));
    return true;
}
