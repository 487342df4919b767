#include "game/rules/raid/air_ship.h"

#include <algorithm>

#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/rules/army/army_words.h"

static constexpr const char* kLevel = "air_ship_level";
static constexpr const char* kExp = "air_ship_exp";

static cDataSet& saved() {
    return *cDataBase::getTable(db_raid2);
}

static const ulo::Json& levels() {
    return cDataJson::getJson(json_raid).at("air_ship");
}

cAirShip::cAirShip() : _levelCount(levels().size()) {}

int cAirShip::getCurLevel() const {
    return std::min(saved().getInt(kLevel), _levelCount - 1);
}

int cAirShip::getCurExp() const {
    return saved().getInt(kExp);
}

int cAirShip::getRequireExp() const {
    int next = getCurLevel() + 1;
    return next < _levelCount ? levels().at(next).toInt("exp") : -1;
}

void cAirShip::addExp(int points) {
    int exp = getCurExp() + points, required = getRequireExp();
    if (required != -1 && exp >= required) {
        exp -= required;
        saved().setInt(kLevel, getCurLevel() + 1, false);
    }
    saved().setInt(kExp, exp);
}

int cAirShip::getNumQuest() const {
    return levels().at(getCurLevel()).toInt("num_quest");
}

std::vector<int> cAirShip::getQuestType() const {
    std::vector<int> rarities;
    const ulo::Json& ratio = levels().at(getCurLevel()).at("ratio");
    for (int rarity = 0; rarity < int(RARITY_NAME.size()); ++rarity)
        if (ratio.at(rarity).toInt() > 0) rarities.push_back(rarity);
    return rarities;
}
