// The player's materials, by id. Those of the castle are kept by the castle, those of events by the event.
#pragma once

#include <cstdint>
#include <string>

// Belongs to the player's profile.
class cMaterial {
public:
    int getNumMaterial(const std::string& id) const;
    void addMaterial(const std::string& id, int64_t count);  // sends "RefeshMaterial"
};
