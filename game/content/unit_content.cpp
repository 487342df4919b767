#include "game/content/unit_content.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/lobby/location_map.h"
#include "game/profile/user_profiler.h"

static constexpr std::array KEY_IDX_UNITCONTENT{
    "money",      "material_skill", "castle_material",
    "gem",        "item_active",    "army_unlock",
    "location",   "chest",          "item",
    "random",     "weapon",         "head",
    "body",       "shoes",          "misc",
    "material",   "level",          "event_material",
    "chest_army", "material_army",
};
static_assert(KEY_IDX_UNITCONTENT.size() == content_material_army + 1);

int cUnitContent::load(const std::string& text) {
    _amount = 0;
    auto parts = cUtils::split(text, ":");
    if (parts.size() != 3) return -1;
    _isValid = true;
    auto word = std::find(KEY_IDX_UNITCONTENT.begin(), KEY_IDX_UNITCONTENT.end(), parts[0]);
    if (word == KEY_IDX_UNITCONTENT.end()) return 2;
    _type = int(word - KEY_IDX_UNITCONTENT.begin());
    _id = parts[1];
    _value = parts[2];
    return readAmount();
}

// "5", "2.5" (rounded up), or a range to draw from: "10-20". Store products have a text.
bool cUnitContent::readAmount() {
    auto range = cUtils::split(_value, "-");
    if (cUtils::isNumber(_value)) {
        _amount = cUtils::toNumber(_value);
    } else if (cUtils::isNumberFloat(_value)) {
        _amount = int(std::ceil(cUtils::toFloat(_value, 0)));
    } else if (range.size() == 2) {
        int from = cUtils::toNumber(range[0]), to = cUtils::toNumber(range[1]);
        _amount = from < to ? from + Random::next() % (to - from + 1) : to;
    } else {
        return _id == "iap";
    }
    return true;
}

std::string cUnitContent::getRewardInfo() const {
    return format("%s:%s:%d", KEY_IDX_UNITCONTENT[_type], _id, _amount);
}

static int moneyHeld(const std::string& currency) {
    auto* player = cSingleton<cUserProfiler>::GetInstance();
    return currency == "gold"      ? player->getCurGold()
           : currency == "diamond" ? player->getCurDiamond()
           : currency == "crystal" ? player->getCurCrystal()
                                   : -1;
}

bool cUnitContent::isCanBuy(int count) const {
    if (!_isValid || count < 1) return false;
    int64_t needed = int64_t(count) * _amount;
    if (needed < 0) return false;
    switch (_type) {
        case content_money:
            return moneyHeld(_id) >= needed;
        case content_castle_material:
            return cDataBase::getTable(db_castle)->getInt(_id) >= needed;
        case content_location:
            return cSingleton<cLocationMap>::GetInstance()->getCurStage(1) >= needed;
        case content_material:
            return cDataBase::getTable(db_material)->getInt(_id) >= needed;
        case content_level:
            return _id == "castle" && cDataBase::getTable(db_castle)->getInt("LevelCastle") + 1 >= _amount;
        default:
            return false;
    }
}
