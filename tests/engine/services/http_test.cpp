#include <gtest/gtest.h>
#include <unistd.h>

#include <map>

#include "engine/base/object.h"
#include "engine/scene/loop.h"
#include "engine/services/http.h"
#include "tests/temp_folder.h"
#include "tests/tiny_server.h"

static void tickUntil(const std::function<bool()>& done) {
    for (int i = 0; i < 5000 && !done(); ++i) {
        usleep(1000);
        Loop::tick();
    }
    ASSERT_TRUE(done());
}

TEST(Http, TellsAnAnswerFromAFailure) {
    TinyServer server{
        {"fine", "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nmeow"},
        {"moved", "HTTP/1.1 302 Found\r\nLocation: /fine\r\nContent-Length: 0\r\n\r\n"},
        {"broken", "HTTP/1.1 500 Broken\r\nContent-Length: 4\r\n\r\nhelp"},
        {"cut", "HTTP/1.1 200 OK\r\nContent-Length: 400\r\n\r\nme"},
        {"hangup", ""},
    };
    struct Case {
        std::string path;
        bool ok;
        int status;
        std::string body;
    } cases[] = {{"fine", true, 200, "meow"}, {"moved", true, 200, "meow"}, {"broken", false, 500, "help"},
                 {"cut", false, 0, "me"},     {"hangup", false, 0, ""},     {"silent", false, 0, ""}};
    std::map<std::string, HttpReply> replies;
    for (const Case& c : cases)
        Http::get().send(
            {.url = server.url + c.path, .tag = c.path, .timeout = c.path == "silent" ? 0.05f : 5},
            [&](const HttpReply& reply) { replies[reply.tag] = reply; });
    tickUntil([&] { return replies.size() == std::size(cases); });
    for (const Case& c : cases) {
        const HttpReply& reply = replies[c.path];
        EXPECT_EQ(reply.ok, c.ok) << c.path;
        EXPECT_EQ(reply.error.empty(), c.ok) << c.path;
        EXPECT_EQ(reply.status, c.status) << c.path;
        EXPECT_EQ(reply.body, c.body) << c.path;
    }
}

TEST(Http, ARequestNeedsNoConnectionOfTheOneBefore) {
    TinyServer server{{"sync", "HTTP/1.1 200 OK\r\nConnection: keep-alive\r\nContent-Length: 0\r\n\r\n"}};
    for (const char* tag : {"first", "second"}) {
        HttpReply reply;
        Http::get().send({.url = server.url + "sync", .tag = tag, .timeout = 1},
                         [&](const HttpReply& answer) { reply = answer; });
        tickUntil([&] { return reply.tag == tag; });
        EXPECT_TRUE(reply.ok) << tag;
    }
}

TEST(Http, OnAndroidItTrustsTheServersThatThePhoneTrusts) {
    TempFolder phone;
    std::string start = "cd " + phone.path + R"(
        mkdir -p etc/security/cacerts
        for name in other own; do
            openssl req -x509 -newkey ec -pkeyopt ec_paramgen_curve:P-256 -nodes -keyout key -text -out $name \
              -subj /CN=$name -addext subjectAltName=IP:127.0.0.1 2>/dev/null
        done
        exec timeout 9 openssl s_server -accept 127.0.0.1:0 -key key -cert own -www -naccept 2 2>/dev/null)";
    FILE* server = popen(start.c_str(), "r");
    int port = 0;
    for (char line[99]; port == 0 && std::fgets(line, sizeof line, server);)
        std::sscanf(line, "ACCEPT 127.0.0.1:%d", &port);
    setenv("ANDROID_ROOT", phone.path.c_str(), 1);
    for (std::string root : {"other", "own"}) {
        std::filesystem::rename(phone.path + root, phone.path + "etc/security/cacerts/" + root);
        HttpReply reply;
        Http::get().send({.url = "https://127.0.0.1:" + std::to_string(port), .tag = root},
                         [&](const HttpReply& answer) { reply = answer; });
        tickUntil([&] { return reply.tag == root; });
        EXPECT_EQ(reply.ok, root == "own") << reply.error;
    }
    unsetenv("ANDROID_ROOT");
    pclose(server);
}

TEST(Http, AReplyOutlivesItsRequester) {
    TinyServer server{{"login", "HTTP/1.1 204 Fine\r\n\r\n"}};
    struct Screen : Object {};
    Ref<Screen> screen = makeRef<Screen>();
    bool replied = false;
    Http::get().send({.method = "POST",
                      .url = server.url + "login",
                      .headers = {"X-Session: 7"},
                      .body = "name=\"Kitty\"&gold=5"},
                     [&replied, screen = Weak<Screen>(screen)](const HttpReply& reply) {
                         EXPECT_TRUE(reply.ok);
                         EXPECT_EQ(screen.get(), nullptr);
                         replied = true;
                     });
    screen = nullptr;
    tickUntil([&] { return replied; });
    EXPECT_NE(server.posted.find("\r\nX-Session: 7\r\n"), std::string::npos);
    EXPECT_TRUE(server.posted.ends_with("\r\n\r\nname=\"Kitty\"&gold=5"));
}

TEST(HttpDeathTest, TheGameEndsWhileARequestRuns) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    TinyServer server{};
    EXPECT_EXIT(
        {
            alarm(5);
            Http::get().send({.url = server.url + "silent", .timeout = 60}, nullptr);
            usleep(20000);  // until it is on its way
            std::exit(0);
        },
        testing::ExitedWithCode(0), "");
}
