// The top lists. Who asks for one tells the player's own score with it.
#include "engine/base/text.h"
#include "engine/services/http.h"
#include "game/core/text.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/form_text.h"
#include "game/rules/server/http_server.h"
#include "game/screens/arena/leaderboard.h"
#include "game/ui/messages.h"

// What a server says in place of a list is the key of a text.
static std::string problemIn(const HttpReply& reply) {
    std::string said = reply.ok ? cText::getText(text_main, reply.body) : "";
    return said.empty() ? cText::getText(text_main, "txt_internet_problem") : said;
}

static std::vector<cLeaderboardData> readRows(const ulo::Json& list) {
    std::vector<cLeaderboardData> rows;
    for (const ulo::Json& row : list) {
        std::string name = row.toString("player_name");
        rows.push_back({int(rows.size()) + 1, row.toString("player_id"),
                        name.empty() ? cUserProfiler::kDefaultName : name, row.toInt("score")});
    }
    return rows;
}

static std::function<void(const HttpReply&)> taking(cLeaderboard::Board board) {
    return [board](const HttpReply& reply) {
        auto* boards = cSingleton<cLeaderboard>::GetInstance();
        ulo::Json list;
        if (reply.ok && list.LoadData(reply.body) && list.isArray())
            return boards->setLeaderBoardData(board, readRows(list));
        cGameUtils::showRefusal(problemIn(reply));
        boards->show(board);  // the one of before
    };
}

static std::string scoreIn(const char* type, int score) {
    return format("player_id=%s&type=%s&player_name=%s&score=%d", formValue(player().getUserId()), type,
                  formValue(player().getPlayerName()), score);
}

void cHttpServer::getLeaderBoardClassic() {
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    send({.method = "POST", .url = "leaderboard", .body = scoreIn("classic", stage)},
         taking(cLeaderboard::CLASSIC));
}

void cHttpServer::getLeaderBoardEndless() {
    int wave = cSingleton<cLocationMap>::GetInstance()->getBestEndless(1);
    send({.method = "POST", .url = "leaderboard", .body = scoreIn("endless", wave)},
         taking(cLeaderboard::ENDLESS));
}

void cHttpServer::getLeaderBoardRanking() {
    send({.url = "leaderboard_rank"}, taking(cLeaderboard::RANKING));
}
