// Several rewards, or a price in several goods: "money:gold:100|gem:ruby_1:2".
#pragma once

#include <string>
#include <vector>

#include "game/content/unit_content.h"

class cListUnitContent {
public:
    cListUnitContent() = default;
    explicit cListUnitContent(const std::string& text) { load(text); }

    // 1 when all was read; else what cUnitContent::load says of the first broken record, with those before it
    // in the list.
    int load(const std::string& text);
    void makeUnique();  // adds up records of the same good

    // --- As a price: paid whole or not at all
    bool isCanBuy() const;
    bool buyCost() const;

    void acquireAll() const;
    void acquireRandom(int count);  // gives so many of them, and takes those off the list

    std::vector<cUnitContent> _list;
};
