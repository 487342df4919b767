// Opponents for the arena, and what becomes of the battles. A player who has won or drawn is sent whole:
// others will meet this one.
#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "engine/services/http.h"
#include "engine/services/settings.h"
#include "game/core/data_base.h"
#include "game/core/phrases.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/form_text.h"
#include "game/rules/server/http_server.h"
#include "game/screens/arena/dialog_search_pvp.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/dialogs/dialog_yes_no.h"
#include "game/ui/messages.h"

// --- The search

// Who has won several times in a row meets better players, and who has lost meets weaker ones.
static int wantedStrength() {
    constexpr int kMost = 50;
    const cDataSet& streaks = *cDataBase::getTable(db_pvp);
    int won = streaks.getInt("win_treak"), lost = streaks.getInt("lose_treak");
    if (won == 1 || won == 2) return -1;
    return lost >= 1 ? -std::min(lost, kMost) : std::min(won, kMost);
}

void cHttpServer::startPvP() {
    constexpr int kVersion = 2;
    addCommand("pvp",
               format("top=%d&version=%d&client_ver=%d&score_rank=%d&leaguage=%d&player_id=%s&power=%d",
                      wantedStrength(), kVersion, kClientVersion, arena().getRankPoint(),
                      arena().getRankLeague(), formValue(player().getUserId()), arena().getCurPower()));
}

void cHttpServer::endSearch(const std::string& reason) {
    if (auto* search = cDialog::find<cDialogSearchPvP>()) search->close();
    if (!reason.empty()) cDialog::createDialog<cDialogClose>()->setContent(reason);
}

void cHttpServer::responseFindMatch(const ulo::Json& reply) {
    std::string status = reply.toString("status");
    if (status == "success") {
        if (auto enter = cDialogSearchPvP::_callBackEnterGame) enter(reply.toString("enemy"));
        return;
    }
    if (status == "force_update") {
        endSearch("");
        return askForUpdate();
    }
    std::string reason = cText::getText(text_main, "txt_" + status);
    endSearch(reason.empty() ? cText::getText(text_main, "txt_no_opponent") : reason);
}

// --- After the battle

static std::string formation() {
    std::string text;
    for (const char* armyClass : HERO_CLASSES) {
        std::string id = armies().getArmyUsing(armyClass);
        const cArmyData* army = armies().getArmy(id);
        if (!army) continue;
        text += format("%s:%d", id, army->getCurLevel());
        if (armyClass != HERO_CLASSES.back()) text += "|";
    }
    return text;
}

static std::string savedSet(const char* name) {
    return cUtils::convertToBase64(Settings::get().text(name));
}

// The server keeps the last five.
static int nextUpload() {
    constexpr const char* kKey = "cache_profile";
    constexpr int kLast = 4;
    cDataSet& set = *cDataBase::getTable(db_pvp);
    int upload = set.getInt(kKey);
    set.setInt(kKey, upload < kLast ? upload + 1 : 0);
    return upload;
}

static std::string profileWith(const std::string& actions, const std::string& power, bool withGems) {
    std::string body =
        format("actions_list=%s&score=%d&army_data=%s&army_skill=%s&db_castle=%s", actions,
               arena().getRankPoint(), savedSet("db_army"), savedSet("db_talents"), savedSet("db_castle"));
    if (withGems) body += "&db_user_gem=" + savedSet("db_user_gem");
    body += format("&formation=%s&max_army=%d&player_id=%s&player_name=%s&leaguage=%d&cache=%d&win_point=%d",
                   cUtils::convertToBase64(formation()), player().getNumMisc("slot_on_field"),
                   formValue(player().getUserId()), formValue(player().getPlayerName()),
                   arena().getRankLeague(), nextUpload(), arena().getWinPoint());
    return body + format("&power=%s&gold=%d&diamond=%d&crystal=%d&version=%d", power, player().getCurGold(),
                         player().getCurDiamond(), player().getCurCrystal(), cHttpServer::kClientVersion);
}

static std::string score() {
    return format("&player_id=%s&player_name=%s&score=%d&leaguage=%d", formValue(player().getUserId()),
                  formValue(player().getPlayerName()), arena().getRankPoint(), arena().getRankLeague());
}

// What the player has and owns goes along as it is by then: of several results the last one is enough.
void cHttpServer::sendResult() {
    std::string result = cPvPUser::getUnsentResult();
    auto words = cUtils::cut(result, "|");
    if (words.size() != 4) return cPvPUser::setUnsentResult("");
    std::string command(words[0]), power(words[2]), actions(words[3]);
    auto answered = [result, points = arena().getRankPoint()](const HttpReply& reply) {
        constexpr std::array kForGood{400, 413, 422};  // others, such as 404, may come from one on the way
        // Whatever the server says; a page comes from a sign-in on the way, often with blank lines before it.
        size_t first = reply.body.find_first_not_of(" \t\r\n\xEF\xBB\xBF");  // or the mark of UTF-8
        bool isTaken = reply.ok && first != reply.body.npos && reply.body[first] != '<',
             isRefused = std::ranges::count(kForGood, reply.status);
        if (!isTaken) cGameUtils::showRefusal(translated("Please check your internet connection"));
        if (result != cPvPUser::getUnsentResult()) return;
        if (isTaken) cPvPUser::noteTaken(points);
        if (isRefused) cPvPUser::setUnsentResult("");
    };
    cPvPUser::noteSending(arena().getRankPoint());
    send({.method = "POST",
          .url = command,
          .body = command == "lose_pvp" ? score() : profileWith(actions, power, command == "win_pvp")},
         answered);
}

void cHttpServer::report(const char* command, int power, const std::string& actions) {
    cPvPUser::setUnsentResult(format("%s|%d|%d|%s", command, arena().getRankPoint(), power, actions));
    sendResult();
}

void cHttpServer::winPvP(const std::string& actions, int power) {
    report("win_pvp", power, actions);
}

void cHttpServer::drawPvP(const std::string& actions, int power) {
    report("draw_pvp", power, actions);
}

void cHttpServer::losePvP() {
    report("lose_pvp", 0, "");
}

void cHttpServer::requestReportUser(const std::string& userId) {
    addCommand("report_user", "user_id=" + formValue(userId));
}
