#include "game/screens/arena/leaderboard.h"

#include "engine/base/text.h"
#include "engine/services/http.h"
#include "game/core/base64.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/form_text.h"
#include "game/screens/arena/dialog_leaderboard.h"

static void tellDialog(int board, const std::vector<cLeaderboardData>& rows) {
    if (auto callback = cDialogLeaderboard::_callBackLoadlist) callback(board, rows);
}

void cLeaderboard::setLeaderBoardData(int board, std::vector<cLeaderboardData> rows) {
    _boards.at(size_t(board)) = std::move(rows);
    show(board);
}

void cLeaderboard::show(int board) const {
    tellDialog(board, getLeaderBoardData(board));
}

// --- The older server

static constexpr const char* kGame = "&package_game_name=brambleon";
static constexpr const char* kClassic = "&package_game_name=tabbix_classic";

static std::string userId() {
    return "&user_id=" + formValue(player().getUserId());
}

static std::string userName() {
    return "&user_name=" + formValue(player().getPlayerName());
}

void cLeaderboard::ask(const std::string& query, const std::string& tag, int board) {
    if (_host.empty()) return;
    HttpRequest request;
    request.url = "http://" + _host + ":30002/leaderboard?" + query;
    request.tag = tag;
    Http::get().send(std::move(request),
                     [this, board](const HttpReply& reply) { onHttpRequestListLeaderboard(reply, board); });
}

// What changes something goes veiled.
void cLeaderboard::tell(const std::string& query, const std::string& tag, int board) {
    ask("!&;" + encodeBase64(tag + query), tag, board);
}

void cLeaderboard::getListLeaderboard(int from, int to) {
    const std::string tag = "request=getrange";
    ask(tag + kGame + userId() + format("&from=%d&to=%d", from, to), tag, ENDLESS);
}

void cLeaderboard::getListLeaderboardFromUser(int front, int back) {
    const std::string tag = "request=getrangerank";
    ask(tag + kGame + userId() + format("&front=%d&back=%d", front, back), tag, ENDLESS);
}

static std::string scoreOf(const char* game, int score) {
    return game + userId() + userName() + format("&user_score=%d&user_params=1&score_overwrite=1", score);
}

void cLeaderboard::updateLeaderboardClassic(int score) {
    tell(scoreOf(kClassic, score), "request=update", CLASSIC);
}

void cLeaderboard::updateLeaderboard(int score) {
    tell(scoreOf(kGame, score), "request=update", ENDLESS);
}

void cLeaderboard::changeName(const std::string& name) {
    player().setPlayerName(name);
    tell(kGame + userId() + userName(), "request=updatename", ENDLESS);
}

// "5~^120~^id!&name!&900@$id!&name!&850": the player's rank, a number that nobody needs, and the rows.
void cLeaderboard::onHttpRequestListLeaderboard(const HttpReply& reply, int board) {
    if (!reply.ok) return;
    auto parts = cUtils::cut(reply.body, "~^");
    parts.resize(3);
    _rank = cUtils::toNumber(parts[0]);

    std::vector<cLeaderboardData> rows;
    for (std::string_view row : cUtils::cut(parts[2], "@$")) {
        if (row.empty()) break;
        auto fields = cUtils::cut(row, "!&");
        fields.resize(3);
        rows.push_back({int(rows.size()) + 1, std::string(fields[0]), std::string(fields[1]),
                        cUtils::toNumber(fields[2])});
    }
    tellDialog(board, rows);
}
