#include "game/rules/server/http_server.h"

#include "engine/scene/event.h"
#include "engine/scene/loop.h"
#include "engine/services/http.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/season/event_season.h"
#include "game/rules/server/game_config.h"
#include "game/ui/game_utils.h"

// Without a server the request fails, no sooner than any other.
void cHttpServer::send(HttpRequest request, std::function<void(const HttpReply&)> answered) {
    if (_baseUrl.empty())
        return Loop::post([tag = request.tag, answered = std::move(answered)] { answered({.tag = tag}); });
    request.url = _baseUrl + request.url;
    Http::get().send(std::move(request), std::move(answered));
}

void cHttpServer::addCommand(const std::string& command, const std::string& body) {
    std::string sender = cSingleton<cUserProfiler>::GetInstance()->getUserId();
    send({.method = "POST", .url = command, .body = body, .tag = command},
         [this, sender](const HttpReply& reply) {
             // A restored save may have brought another player meanwhile.
             if (sender == cSingleton<cUserProfiler>::GetInstance()->getUserId()) onMessage(reply);
         });
}

void cHttpServer::onMessage(const HttpReply& reply) {
    // Of all other commands only the failure matters.
    static const std::map<std::string, void (cHttpServer::*)(const ulo::Json&)> kResponses{
        {"login", &cHttpServer::responseLogin},
        {"pvp", &cHttpServer::responseFindMatch},
        {"gift_v2", &cHttpServer::responseGiftCode},
        {"load_account", &cHttpServer::responseLoadAccount},
        {"sync_account", &cHttpServer::responseSyncAccount},
    };
    ulo::Json content;
    if (!reply.ok || !content.LoadData(reply.body)) return onDataError(reply.tag);
    auto response = kResponses.find(reply.tag);
    if (response != kResponses.end()) (this->*response->second)(content);
}

void cHttpServer::onDataError(const std::string& command) {
    auto say = [](const char* text) { return cText::getText(text_main, text); };
    if (command == "login") return cSingleton<cGameConfig>::GetInstance()->loadFailed();
    if (command == "pvp") return endSearch(say("txt_wifi_problem"));
    cGameUtils::hideWaitingNetwork();
    if (command == "gift_v2") cGameUtils::showRefusal(say("txt_gift_code_invalid"));
    if (command == "sync_account" || command == "load_account")
        cGameUtils::showWarning(say("txt_save_acc_fail"), {255, 0, 0});
}

void cHttpServer::requestLogin() {
    std::string body = "user_id=" + cSingleton<cUserProfiler>::GetInstance()->getUserId();
    if (cSingleton<cPvPUser>::GetInstance()->hasLeftBattle()) body += "&quit_arena=true";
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
    cSingleton<cPvPUser>::GetInstance()->loadFromServer(reply);
    cSingleton<cEventSeason>::GetInstance()->loadFromServer(reply);
    sendEvent(event_logged_in);
}
