// The client of the game's backend: a command goes out as form text, its reply comes back as JSON.
#pragma once

#include <functional>
#include <string>

#include "game/core/json.h"
#include "game/core/singleton.h"

struct cDataSync;
struct HttpReply;
struct HttpRequest;

class cHttpServer {
public:
    static constexpr int kClientVersion = 24;  // the server may ask for a newer one

    // Sends the event "response_login" once the reply has been applied.
    void requestLogin();

    // --- The copy of the save, see cUserProfiler. `data` is a cloud copy.
    void syncAccount(const std::string& email, const std::string& userId, const std::string& data);
    void reloadAccount(const std::string& email);
    void autoSave(const std::string& email, const std::string& userId);

    // The server knows the codes. What this one brings is granted and shown, or the player is told why not.
    void requestGiftCode(const std::string& code);

    // --- The arena. What the search finds goes to cDialogSearchPvP. `actions` is what the player did in the
    // battle, as base64; `power` is that of the armies played.
    void startPvP();
    void winPvP(const std::string& actions, int power);
    void drawPvP(const std::string& actions, int power);
    void losePvP();
    void sendResult();  // the last one, unless the server has taken it
    void requestReportUser(const std::string& userId);

    // --- The top lists: each goes to cLeaderboard when it comes
    void getLeaderBoardClassic();
    void getLeaderBoardEndless();
    void getLeaderBoardRanking();

    // Nobody is asked about a copy that his game goes on from, unless damage has cost some of it since.
    static void forgetTakenCopy();

    // Address that all commands are appended to; it ends with "/". Without one every command fails.
    inline static std::string _baseUrl;

private:
    void send(HttpRequest request, std::function<void(const HttpReply&)> answered);
    struct Command;
    void addCommand(const std::string& command, const std::string& body);
    void onMessage(const HttpReply& reply);
    void responseLogin(const ulo::Json& reply);
    void responseSyncAccount(const ulo::Json& reply);
    void responseLoadAccount(const ulo::Json& reply);
    // Whether to play on with that copy; `declined` when the player closes the question.
    static void offer(const cDataSync& copy, std::function<void()> declined,
                      std::string question = "");  // whose it is, when empty
    static void restore(const cDataSync& copy);
    void report(const char* command, int power, const std::string& actions);
    void responseGiftCode(const ulo::Json& reply);
    void responseFindMatch(const ulo::Json& reply);
    static void endSearch(const std::string& reason);  // of an opponent, without one
    static void askForUpdate();
};

namespace cGameUtils {
inline bool isForceUpdate(int version) {
    return version > cHttpServer::kClientVersion;
}
}
