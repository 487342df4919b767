// The gems in the player's bag, by id.
#pragma once

#include <cstdint>
#include <string>

class cUserGem {
public:
    static int getNumGem(const std::string& id);
    static void addGem(const std::string& id, int64_t count);
    static void removeGem(const std::string& id, int64_t count) { addGem(id, -count); }
};
