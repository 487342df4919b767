// Stands in for the game's server where a release has none: it knows a few rivals for the arena, and fails at
// all else as no server would.
#pragma once

#include "engine/services/http.h"

class SampleBackend : public Http {
public:
    static constexpr const char* kAddress = "https://sample.invalid/";

    void send(HttpRequest request, std::function<void(const HttpReply&)> reply) override;

    // One after the other, as the server sends them.
    static std::string nextRival();
};
