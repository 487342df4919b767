// Gold, diamonds and crystals: how each is called, drawn and kept. This is the only list of them. What
// layouts have for each is named after it: price_gold, lblGold.
#pragma once

#include <cstdint>
#include <span>
#include <string>

class cUserProfiler;

struct Currency {
    static std::span<const Currency> all();
    static const Currency* find(const std::string& id);  // null for other goods

    const char *id, *nameKey, *missingKey;  // texts of the main file
    const char *smallIcon, *priceIcon, *rankIcon;
    const char* giftIcon;  // "%d" is the size of its pile, from 1
    bool (cUserProfiler::*isAvail)(int64_t) const;
    bool (cUserProfiler::*reduce)(int64_t);
    void (cUserProfiler::*add)(int64_t);
    int (cUserProfiler::*get)() const;
    const char *earned = "", *spent = "";  // events with the amount
    std::span<const int> piles{};          // the amounts at which a gift's pile grows
    bool isLarge = false;                  // so many that the wallet shortens the number
};
