#include "game/rules/server/game_config.h"

#include "game/core/data_base.h"
#include "game/rules/server/http_server.h"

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
