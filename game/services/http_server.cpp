#include "game/services/http_server.h"

#include "engine/scene/event.h"
#include "engine/scene/loop.h"
#include "engine/services/http.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/game_config.h"
#include "game/core/game_utils.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/profile/user_profiler.h"

void cHttpServer::addCommand(const std::string& command, const std::string& body) {
    if (_baseUrl.empty()) return Loop::post([this, command] { onDataError(command); });
    HttpRequest request;
    request.method = "POST";
    request.url = _baseUrl + command;
    request.body = body;
    request.tag = command;
    std::string sender = cSingleton<cUserProfiler>::GetInstance()->getUserId();
    Http::get().send(std::move(request), [this, sender](const HttpReply& reply) {
        // A restored save may have brought another player meanwhile.
        if (sender == cSingleton<cUserProfiler>::GetInstance()->getUserId()) onMessage(reply);
    });
}

void cHttpServer::onMessage(const HttpReply& reply) {
    ulo::Json content;
    if (!reply.ok || !reply.error.empty() || !content.LoadData(reply.body)) return onDataError(reply.tag);
    if (reply.tag == "login") responseLogin(content);
    if (reply.tag == "sync_account") responseSyncAccount(content);
    if (reply.tag == "load_account") responseLoadAccount(content);
    if (reply.tag == "gift_v2") responseGiftCode(content);
}

void cHttpServer::onDataError(const std::string& command) {
    if (command == "login") return cSingleton<cGameConfig>::GetInstance()->loadFailed();
    cGameUtils::hideWaitingNetwork();
    if (command == "gift_v2") cGameUtils::showRefusal(cText::getText(text_main, "txt_gift_code_invalid"));
    if (command == "sync_account" || command == "load_account")
        cGameUtils::showWarning(cText::getText(text_main, "txt_save_acc_fail"), {255, 0, 0});
}

void cHttpServer::requestLogin() {
    std::string body = "user_id=" + cSingleton<cUserProfiler>::GetInstance()->getUserId();
    if (cDataBase::getTable(db_pvp)->getBool("is_quit_pvp")) body += "&quit_arena=true";
    addCommand("login", body);
}

void cHttpServer::responseLogin(const ulo::Json& reply) {
    cSingleton<cGameConfig>::GetInstance()->loadJson(reply.toString("config"));

    std::string banned = reply.toString("ban_status");
    if (banned == "true" || banned == "false")
        cDataBase::getTable(db_user)->setInt("user_banned", banned == "true");

    if (auto& clock = reply.at("time_server"); clock.exists()) {
        auto* profile = cSingleton<cUserProfiler>::GetInstance();
        profile->setTimeServerLogin(clock.toInt("_seconds"));
        profile->setTimeLocalLogin(cUtils::getCurTime());
    }
    sendEvent(event_logged_in);
}
