#include "game/screens/arena/leaderboard.h"

#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/arena/dialog_leaderboard.h"
#include "tests/game/game_run.h"

class Leaderboard : public GameRun {
protected:
    Leaderboard() {
        settings.setText("db_user", "user_id:player_1;user_name:T&m;");
        reachLobby();
        cLeaderboard::_host = "old.test";
        _seen = backend.requests.size();
    }
    ~Leaderboard() override {
        cSingleton<cLeaderboard>::DeleteInstance();
        cLeaderboard::_host.clear();
    }

    std::string takeRequests() {
        std::string requests;
        for (; _seen < backend.requests.size(); ++_seen) {
            const HttpRequest& request = backend.requests[_seen];
            requests += request.url.substr(request.url.find("test") + 4) + " " + request.body + "\n";
        }
        return requests;
    }
    static cLeaderboard& boards() { return *cSingleton<cLeaderboard>::GetInstance(); }
    static std::string text(const std::vector<cLeaderboardData>& rows) {
        std::string all;
        for (auto& [rank, id, name, score] : rows)
            all += std::to_string(rank) + " " + id + " " + name + " " + std::to_string(score) + "\n";
        return all;
    }

private:
    size_t _seen = 0;
};

TEST_F(Leaderboard, DialogAsksForEachListOnceAndShowsWhatThereIs) {
    auto* dialog = cDialog::createDialog<cDialogLeaderboard>();
    Node* list = dialog->getUI()->find("root/board/classic/list_user");
    Node* waiting = dialog->getUI()->find("root/board/node_wait");
    wait(1);
    EXPECT_EQ(takeRequests(), "/leaderboard player_id=player_1&type=classic&player_name=T%26m&score=3\n");
    EXPECT_TRUE(waiting->isVisible());
    backend.answer(
        R"([{"player_id":"a","player_name":"Tom","score":5},{"player_id":"player_1","score":9000000}])");
    EXPECT_EQ(text(boards().getLeaderBoardData(0)), "1 a Tom 5\n2 player_1 Anomyous 9000000\n");
    ASSERT_EQ(list->children().size(), 2u);
    EXPECT_EQ(list->children()[1]->find<Text>("lblScore")->text(), "9.000.000");
    EXPECT_FALSE(list->children()[0]->find("bg_user")->isVisible());
    EXPECT_TRUE(list->children()[1]->find("bg_user")->isVisible()) << "one's own";
    EXPECT_FALSE(waiting->isVisible());

    click(dialog->getUI(), "root/btnRank");
    EXPECT_EQ(takeRequests(), "/leaderboard_rank \n");
    EXPECT_FALSE(list->parent()->isVisible());
    EXPECT_TRUE(waiting->isVisible());
    backend.fail();
    EXPECT_FALSE(waiting->isVisible()) << "nothing more will come";
    boards().setLeaderBoardData(cLeaderboard::RANKING, {{1, "player_1", "Tom", 5}});
    Node* ranking = dialog->getUI()->find("root/board/ranking/list_user");
    EXPECT_FALSE(ranking->children().at(0)->find("bg_user")->isVisible()) << "the arena marks nobody";
    click(dialog->getUI(), "root/btnClassic");
    click(dialog->getUI(), "root/btnRank");
    EXPECT_EQ(takeRequests(), "");

    click(dialog->getUI(), "root/btnEndless");
    dialog->close();
    backend.answer(R"([{"player_name":"Kit","score":7}])");
    EXPECT_EQ(text(boards().getLeaderBoardData(1)), "1  Kit 7\n");
    for (const char* broken : {"", "txt_wifi_problem", "<html>"}) backend.answer(broken);
    EXPECT_EQ(boards().getLeaderBoardData(1).size(), 1u);
    backend.answer("[]");
    EXPECT_TRUE(boards().getLeaderBoardData(1).empty());
}

TEST_F(Leaderboard, OlderServerRanksThePlayer) {
    boards().getListLeaderboardFromUser(2, 3);
    EXPECT_EQ(backend.requests.back().url,
              "http://old.test:30002/leaderboard?request=getrangerank&package_game_name=brambleon"
              "&user_id=player_1&front=2&back=3");
    std::string shown;
    cDialogLeaderboard::_callBackLoadlist = [&](int board, auto& rows) {
        shown = std::to_string(board) + ": " + text(rows);
    };
    for (auto [reply, rank, rows] : {
             std::tuple{"5~^120~^a!&Tom!&900@$b!&Kit!&850", 5, "1: 1 a Tom 900\n2 b Kit 850\n"},
             {"7~^1~^a!&Tom!&many@$@$b!&Kit!&850", 7, "1: 1 a Tom -1\n"},
             {"oops", -1, "1: "},
         }) {
        backend.answer(reply);
        EXPECT_EQ(boards().getRank(), rank);
        EXPECT_EQ(shown, rows);
    }
    cDialogLeaderboard::_callBackLoadlist = nullptr;

    boards().changeName("Kit");
    const std::string& url = backend.requests.back().url;
    EXPECT_EQ(cUtils::decodeFromBase64(url.substr(url.find("!&;") + 3)),
              "request=updatename&package_game_name=brambleon&user_id=player_1&user_name=Kit");
    EXPECT_EQ(player().getPlayerName(), "Kit");
}
