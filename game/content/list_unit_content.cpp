#include "game/content/list_unit_content.h"

#include <algorithm>
#include <limits>

#include "game/core/random.h"
#include "game/core/utils.h"

int cListUnitContent::load(const std::string& text) {
    _list.clear();
    for (const std::string& record : cUtils::split(text, "|")) {
        cUnitContent content;
        if (int result = content.load(record); result != 1) return result;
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

bool cListUnitContent::isCanBuy() const {
    auto isAvail = [](const cUnitContent& price) { return price.isCanBuy(1); };
    cListUnitContent total = *this;
    total.makeUnique();
    return std::all_of(_list.begin(), _list.end(), isAvail) &&
           std::all_of(total._list.begin(), total._list.end(), isAvail);
}

bool cListUnitContent::buyCost() const {
    if (!isCanBuy()) return false;
    for (const cUnitContent& price : _list) price.buyCost(1);
    return true;
}

void cListUnitContent::acquireAll() const {
    for (const cUnitContent& reward : _list) reward.acquire(false, false);
}

void cListUnitContent::acquireRandom(int count) {
    for (; count > 0 && !_list.empty(); --count) {
        auto drawn = _list.begin() + Random::between(0, int(_list.size()) - 1);
        drawn->acquire(false, false);
        _list.erase(drawn);
    }
}
