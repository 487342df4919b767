// Gold, diamonds and crystals: how each is called, drawn and kept.
#pragma once

#include <cstdint>
#include <string>

class cUserProfiler;

struct Currency {
    static const Currency* find(const std::string& id);  // null for other goods

    const char *id, *nameKey, *missingKey;  // texts of the main file
    const char *smallIcon, *priceIcon, *rankIcon;
    bool (cUserProfiler::*isAvail)(int64_t) const;
    bool (cUserProfiler::*reduce)(int64_t);
    void (cUserProfiler::*add)(int64_t);
};
