// The backend login of this run, and the configuration that came with it.
#pragma once

#include <string>
#include <string_view>

#include "game/core/json.h"
#include "game/core/singleton.h"

class cGameConfig : public DroppedAtReload {
public:
    enum LoadState { NOT_LOADED, LOGIN_SENT, LOADED };

    void checkLoad();  // logs in, unless that is under way or done
    // What the login reply says. A text that can't be read lets the next check log in again.
    void loadJson(std::string_view config);
    void loadFailed() { _loadState = NOT_LOADED; }
    bool isLoadSuccess() const { return _loadState == LOADED; }

    const ulo::Json& getDataConfig() const { return _dataConfig; }
    bool isGift() const;             // gift codes are offered
    std::string getVersion() const;  // the newest one

    static bool isBanned();      // by the server
    static bool isBannedTime();  // for a skewed clock

private:
    int _loadState = NOT_LOADED;
    ulo::Json _dataConfig;
};

namespace cGameUtils {
void checkInternet();  // logs in when there is a network and it has not happened yet
bool checkIsBanned();  // tells the player, too
}
