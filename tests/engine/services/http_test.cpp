#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <map>
#include <thread>

#include "engine/base/object.h"
#include "engine/scene/loop.h"
#include "engine/services/http.h"

// Sends the answer that belongs to the path, as it stands, and hangs up. Other paths are never answered.
class TinyServer {
public:
    TinyServer(std::initializer_list<std::pair<const std::string, std::string>> answers) : _answers(answers) {
        _socket = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        listen(_socket, 16);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/";
        _worker = std::thread([this] { serve(); });
    }
    ~TinyServer() {
        shutdown(_socket, SHUT_RDWR);  // ends accept()
        _worker.join();
        close(_socket);
        for (int client : _silent) close(client);
    }

    std::string url;
    std::string posted;  // the last request with a body

private:
    void serve() {
        for (int client; (client = accept(_socket, nullptr, nullptr)) >= 0;) {
            std::string request = readRequest(client);
            if (request.starts_with("POST")) posted = request;
            size_t start = request.find('/') + 1;
            auto answer = _answers.find(request.substr(start, request.find(' ', start) - start));
            if (answer == _answers.end()) {
                _silent.push_back(client);
                continue;
            }
            (void)!write(client, answer->second.data(), answer->second.size());
            close(client);
        }
    }

    static std::string readRequest(int client) {
        std::string request;
        char bytes[4096];
        size_t whole = std::string::npos;
        while (request.size() < whole) {
            ssize_t count = read(client, bytes, sizeof bytes);
            if (count <= 0) break;
            request.append(bytes, size_t(count));
            size_t head = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
            if (head == std::string::npos) continue;
            whole = head + 4 + (length < head ? std::stoul(request.substr(length + 16)) : 0);
        }
        return request;
    }

    std::map<std::string, std::string> _answers;
    std::vector<int> _silent;
    std::thread _worker;
    int _socket;
};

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
