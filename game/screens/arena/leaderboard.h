// The top lists, as the servers have sent them last.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/core/singleton.h"

struct HttpReply;

struct cLeaderboardData {
    int rank;  // from 1
    std::string playerId, playerName;
    int score;
};

class cLeaderboard {
public:
    enum Board { CLASSIC, ENDLESS, RANKING, BOARDS };
    const std::vector<cLeaderboardData>& getLeaderBoardData(int board) const {
        return _boards.at(size_t(board));
    }
    void setLeaderBoardData(int board, std::vector<cLeaderboardData> rows);
    void show(int board) const;            // in the dialog, if it is open
    int getRank() const { return _rank; }  // the player's own; 0 as long as nobody has told

    // --- An older server, which also ranks the player. Nothing asks it at present.
    void getListLeaderboard(int from, int to);
    void getListLeaderboardFromUser(int front, int back);
    void updateLeaderboardClassic(int score);
    void updateLeaderboard(int score);
    void changeName(const std::string& name);

    inline static std::string _host;  // without one nothing is sent

private:
    void ask(const std::string& query, const std::string& tag, int board);
    void tell(const std::string& query, const std::string& tag, int board);
    void onHttpRequestListLeaderboard(const HttpReply& reply, int board);

    std::array<std::vector<cLeaderboardData>, BOARDS> _boards;
    int _rank = 0;
};
