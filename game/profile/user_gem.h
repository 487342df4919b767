// The gems in the player's bag, by id.
#pragma once

#include <string>

class cUserGem {
public:
    static int getNumGem(const std::string& id);
    static void addGem(const std::string& id, int count);
    static void removeGem(const std::string& id, int count) { addGem(id, -count); }
};
