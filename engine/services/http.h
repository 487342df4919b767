// Requests to a server. Replies come in the tick.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/services/service.h"

struct HttpRequest {
    std::string method = "GET";
    std::string url;
    std::vector<std::string> headers;  // "Name: value"
    std::string body;
    std::string tag;
    float timeout = 30;  // seconds, for the whole exchange
};

struct HttpReply {
    bool ok = false;  // answered with a status of 200 to 299
    int status = 0;   // 0 without an answer
    std::string body, error, tag;
};

class Http : public Service<Http> {
public:
    virtual void send(HttpRequest request, std::function<void(const HttpReply&)> reply) = 0;

    static Http& own();
};
