#include "game/rules/server/http_server.h"

#include <algorithm>

#include "engine/base/posted.h"
#include "engine/scene/event.h"
#include "engine/services/http.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/startup.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/rules/season/event_season.h"
#include "game/rules/server/game_config.h"
#include "game/rules/server/server_time.h"
#include "game/ui/colours.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/messages.h"

// Without a server the request fails, no sooner than any other.
void cHttpServer::send(HttpRequest request, std::function<void(const HttpReply&)> answered) {
    auto arrived = [answered = std::move(answered)](const HttpReply& reply) {
        cStartup::after([answered, reply] { answered(reply); });
    };
    if (_baseUrl.empty()) return Posted::add([arrived, tag = request.tag] { arrived({.tag = tag}); });
    request.url = _baseUrl + request.url;
    Http::get().send(std::move(request), std::move(arrived));
}

void cHttpServer::addCommand(const std::string& command, const std::string& body) {
    std::string sender = player().getUserId();
    send({.method = "POST", .url = command, .body = body, .tag = command},
         [this, sender](const HttpReply& reply) {
             // A restored save may have brought another player meanwhile.
             if (sender == player().getUserId()) onMessage(reply);
         });
}

static std::string say(const char* text) {
    return cText::getText(text_main, text);
}

static void tellSyncFailed() {
    cGameUtils::hideWaitingNetwork(WaitsFor::Account);
    cGameUtils::showWarning(say("txt_save_acc_fail"), colours::kRed);
}

static void tellNoConnection() {
    cGameUtils::hideWaitingNetwork(WaitsFor::GiftCode);
    cGameUtils::showRefusal(say("txt_wifi_problem"));
}

struct cHttpServer::Command {
    std::string_view name;
    void (cHttpServer::*answered)(const ulo::Json&);
    void (*failed)();         // no answer, or none that can be read
    bool isForLobby = false;  // the player asks there, and may have gone to a battle meanwhile
};

void cHttpServer::onMessage(const HttpReply& reply) {
    static constexpr Command kCommands[] = {
        {"login", &cHttpServer::responseLogin, [] { cSingleton<cGameConfig>::GetInstance()->loadFailed(); }},
        {"pvp", &cHttpServer::responseFindMatch, [] { endSearch(say("txt_wifi_problem")); }, true},
        {"gift_v2", &cHttpServer::responseGiftCode, tellNoConnection},
        {"load_account", &cHttpServer::responseLoadAccount, tellSyncFailed, true},
        {"sync_account", &cHttpServer::responseSyncAccount, tellSyncFailed, true},
    };
    auto command = std::ranges::find(kCommands, reply.tag, &Command::name);
    if (command == std::end(kCommands)) return;  // nobody waits for what the others are answered
    auto answer = [=, this] {
        ulo::Json content;
        bool isRead = reply.ok && content.LoadData(reply.body);
        isRead ? (this->*command->answered)(content) : command->failed();
    };
    command->isForLobby ? Screens::tellInLobby(answer) : answer();
}

void cHttpServer::requestLogin() {
    std::string body = "user_id=" + player().getUserId();
    if (arena().hasLeftBattle()) body += "&quit_arena=true";
    addCommand("login", body);
}

void cHttpServer::responseLogin(const ulo::Json& reply) {
    cSingleton<cGameConfig>::GetInstance()->loadJson(reply.toString("config"));

    std::string banned = reply.toString("ban_status");
    if (banned == "true" || banned == "false")
        cDataBase::getTable(db_user)->setInt("user_banned", banned == "true");

    if (auto& clock = reply.at("time_server"); clock.exists()) {
        player().setTimeServerLogin(cGameUtils::readTime(clock));
        player().setTimeLocalLogin(cUtils::getCurTime());
    }
    arena().loadFromServer(reply);
    arena().checkEndBattlePass();  // now that the time is known
    sendResult();
    cSingleton<cEventSeason>::GetInstance()->loadFromServer(reply);
    sendEvent(event_logged_in);
}
