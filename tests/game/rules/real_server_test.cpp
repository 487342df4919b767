// The game's client and a server that it really speaks to.
#include <unistd.h>

#include "engine/base/text.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/game_config.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "tests/game/game_run.h"
#include "tests/tiny_server.h"

static std::string page(const std::string& body) {
    return format("HTTP/1.1 200 OK\r\nContent-Length: %d\r\n\r\n", int(body.size())) + body;
}

class RealServer : public GameRun {
protected:
    // Ticks while the network takes its time.
    template <class Done>
    void waitUntil(Done done) {
        for (int i = 0; i < 5000 && !done(); ++i) {
            usleep(1000);
            Loop::tick();
        }
        ASSERT_TRUE(done());
    }

private:
    Replace<Http> _network{Http::own()};
};

TEST_F(RealServer, AnswersByAddressAndProtocolOfTheSetting) {
    TinyServer server{
        {"game/login", page(R"({"config":"{}","ban_status":"true","time_server":{"_seconds":1800000500}})")},
        {"game/gift_v2", page(R"({"status":"success","gift_id":"C&T","gift":"money:gold:7"})")},
        {"game/load_account", "HTTP/1.1 502 Bad Gateway\r\nContent-Length: 2\r\n\r\n{}"}};
    reachLobby();
    cHttpServer::_baseUrl = server.url + "game/";
    auto* client = cSingleton<cHttpServer>::GetInstance();

    client->requestLogin();
    waitUntil([] { return player().getTimeServerLogin() == 1'800'000'500; });
    EXPECT_TRUE(cGameUtils::checkIsBanned());

    int gold = player().getCurGold();
    cGameUtils::showWaitingNetwork(WaitsFor::GiftCode);
    client->requestGiftCode("C&T");
    waitUntil([] { return !cGameUtils::isShowWaitingNetwork(); });
    EXPECT_TRUE(server.posted.starts_with("POST /game/gift_v2 "));
    EXPECT_NE(server.posted.find("\r\n\r\ngift_id=C%26T&"), std::string::npos);
    EXPECT_EQ(player().getCurGold(), gold + 7);

    cGameUtils::showWaitingNetwork(WaitsFor::Account);
    client->reloadAccount("cat@home.test");
    waitUntil([] { return !cGameUtils::isShowWaitingNetwork(); });
}

TEST_F(RealServer, GetsAnArenaResultAgainUnlessItHasTakenOrRefusedIt) {
    TinyServer server{{"away/lose_pvp", "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n"},
                      {"hotel/lose_pvp", page("\r\n<html>Please sign in")},
                      {"game/lose_pvp", "HTTP/1.1 400 Bad Request\r\nContent-Length: 0\r\n\r\n"}};
    reachLobby();
    for (auto [folder, isKept] : {std::pair{"away/", true}, {"hotel/", true}, {"game/", false}}) {
        cHttpServer::_baseUrl = server.url + folder;
        cSingleton<cHttpServer>::GetInstance()->losePvP();
        waitUntil([] { return Loop::scene()->child("EffectSpamText"); });
        Loop::scene()->child("EffectSpamText")->removeFromParent();
        EXPECT_EQ(!cPvPUser::getUnsentResult().empty(), isKept) << folder;
    }
}
