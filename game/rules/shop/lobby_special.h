// The packs that the lobby announces with a button of its own, each for players who can use it.
#pragma once

#include <string>
#include <vector>

#include "game/core/singleton.h"

struct cSale;

class cLobbySpecial : public DroppedAtReload {
public:
    void checkSpecial();  // lists them anew, and starts the countdown of a new first one
    const std::vector<std::string>& getListSpecial() const { return _list; }
    int getTimeLeft() const;  // in seconds; 0 without a countdown

    static cSale getSale(const std::string& id);
    static bool isOnSale(const std::string& id);
    static void sold(const std::string& id);
    static void doneSpecial();  // ends the countdown

private:
    std::vector<std::string> _list;
};
