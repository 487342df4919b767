#include "game/rules/boosts/item_boost.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/boosts/boost_system.h"

void cItemBoost::setType(const std::string& id, int level) {
    const ulo::Json& row = cDataJson::getJson(json_boost_item).at(id);
    _id = id;
    _values = &row.at("value");
    _icon = row.toString("icon");
    _type = row.toString("type");
    _timeAvail = row.toFloat("time_avail");
    _price.load(row.toString("price"));
    setLevel(level);
}

int cItemBoost::indexOf(int level) const {
    return std::min(std::max(level, 1), _values->size()) - 1;
}

void cItemBoost::setLevel(int level) {
    _levelIndex = indexOf(level);
    _value = getPercent(level);
}

int cItemBoost::getPercent(int level) const {
    return _values->at(indexOf(level)).toInt();
}

int cItemBoost::getCurLevel() const {
    int level = cBoostSystem::getLevelBoost(_id);
    if (level < _values->size() || cBoostSystem::getBoostTimeLeft(_id) >= 1) return level;
    if (level > 0) cBoostSystem::resetLevel(_id);
    return 0;
}

int cItemBoost::getTimeAvail() const {
    constexpr int kWithBattlePass = 3;
    int factor = arena().isBattlePass() ? kWithBattlePass : 1;
    return int(_timeAvail * 60 * float(factor));
}

bool cItemBoost::buy(bool extend) const {
    if (!_price.payOrTell()) return false;
    cBoostSystem::useBoostItem(_id, extend);
    return true;
}

// --- Its texts

std::string cItemBoost::getTitle() const {
    return cText::getText(text_item_boost, "txt_title_" + _id);
}

std::string cItemBoost::describe(int value) const {
    return format(cText::getText(text_item_boost, "txt_desc_" + _id), value, getTimeAvail() / 60);
}

std::string cItemBoost::getDesc() const {
    return describe(_value);
}

std::string cItemBoost::getDesc(int index) const {
    return describe(_values->at(index >= 0 && index < _values->size() ? index : 0).toInt());
}
