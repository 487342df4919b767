#include "game/rules/goods/list_unit_content.h"

#include <algorithm>
#include <limits>

#include "game/core/random.h"
#include "game/core/utils.h"

int cListUnitContent::load(const std::string& text) {
    _list.clear();
    for (std::string_view record : cUtils::cut(text, "|")) {
        cUnitContent content;
        if (int result = content.load(std::string(record)); result != 1) return result;
        _list.push_back(std::move(content));
    }
    return 1;
}

void cListUnitContent::makeUnique() {
    std::vector<cUnitContent> unique;
    for (cUnitContent& content : _list) {
        auto same = std::find_if(unique.begin(), unique.end(),
                                 [&](const cUnitContent& other) { return other.isEqual(content); });
        if (same == unique.end()) {
            unique.push_back(std::move(content));
        } else {
            int64_t sum = int64_t(same->_amount) + content._amount;
            same->_amount = int(std::min<int64_t>(sum, std::numeric_limits<int>::max()));
        }
    }
    _list = std::move(unique);
}

std::string cListUnitContent::getListUnitContent() {
    std::string text;
    for (cUnitContent& content : _list) {
        content.reload();
        text += content.getRewardInfo() + ";";
    }
    return text;
}

// What stands there twice has to be there twice.
bool cListUnitContent::isCanBuy() const {
    return std::all_of(_list.begin(), _list.end(), [this](const cUnitContent& price) {
        int64_t total = 0;
        for (const cUnitContent& other : _list) total += other.isEqual(price) ? other._amount : 0;
        return price.isCanBuy(1) && price.isHeld(total);
    });
}

bool cListUnitContent::buyCost() const {
    if (!isCanBuy()) return false;
    for (const cUnitContent& price : _list) price.buyCost(1);
    return true;
}

void cListUnitContent::acquireAll() const {
    for (const cUnitContent& content : _list) content.acquire();
}

void cListUnitContent::acquireRandom(int count) {
    for (; count > 0 && !_list.empty(); --count) {
        auto drawn = _list.begin() + Random::between(0, int(_list.size()) - 1);
        drawn->acquire();
        _list.erase(drawn);
    }
}
