// Stands in for the game's server where a release has none, and answers all that the game sends: logins, gift
// codes, account saves, the season's event, the arena and the top lists. What it learns of the player it
// keeps beside the profile.
#pragma once

#include "engine/services/http.h"
#include "engine/services/stored_settings.h"

class SampleBackend : public Http {
public:
    static constexpr const char* kAddress = "https://sample.invalid/";

    explicit SampleBackend(const std::string& folder) : _notes(folder + "/server.db") {}
    void send(HttpRequest request, std::function<void(const HttpReply&)> reply) override;

    // One of those near the player's score: in turn, so that nobody comes back soon.
    static std::string nextRival(int score);

    enum Mood { FRIENDLY, SLOW, SILENT, WRONG };  // to try what the game makes of it
    inline static int _mood = FRIENDLY;

private:
    StoredSettings _notes;
};
