// Several rewards, or a price in several goods: "money:gold:100|gem:ruby_1:2".
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "game/rules/goods/unit_content.h"

class cListUnitContent {
public:
    cListUnitContent() = default;
    explicit cListUnitContent(const std::string& text) { load(text); }
    explicit cListUnitContent(cUnitContent one) : _list{std::move(one)} {}

    // 1 when all was read; else what cUnitContent::load says of the first broken record, with those before it
    // in the list.
    int load(const std::string& text);
    void makeUnique();                 // adds up records of the same good
    std::string getListUnitContent();  // for developers: each drawn anew, with a ";" behind it

    // --- As a price: paid whole or not at all
    bool isCanBuy() const;
    bool buyCost() const;

    // --- As rewards
    void acquireAll() const;
    void acquireTogether() const;   // what is in chests, too, and shown on one page
    void acquireRandom(int count);  // so many of them, which leave the list

    std::vector<cUnitContent> _list;
};

namespace cGameUtils {
// Grants them, and shows one after the other: what was drawn in place of its group.
void showAddUnitContent(const cListUnitContent& rewards);
}
