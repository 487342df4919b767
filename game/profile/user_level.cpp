#include "game/profile/user_level.h"

#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"

static constexpr const char* kLevel = "user_level";  // counted from 0
static constexpr const char* kExp = "user_exp";

static cDataSet& userSet() {
    return *cDataBase::getTable(db_user);
}

cUserLevel::cUserLevel() {
    const ulo::Json& table = cDataJson::getJson(json_user_level);
    const ulo::Json& gains = table.at("exp_gains");
    _expRequire.setValue(table.toString("exp_require"));
    _expArmyUnlock.setValue(gains.toString("army_unlock"));
    _expArmyLevelUp = gains.toInt("army_level_up");
}

int cUserLevel::getCurLevel() const {
    return userSet().getInt(kLevel) + 1;
}

int cUserLevel::getCurExp() const {
    return userSet().getInt(kExp);
}

int cUserLevel::getExpRequire() const {
    return int(_expRequire.getValue(getCurLevel()));
}

void cUserLevel::addExp(int amount) {
    int exp = getCurExp() + amount, required = getExpRequire();
    bool isLevelUp = required > 0 && exp >= required;
    if (isLevelUp) {
        exp -= required;
        userSet().updateIncreaseInt(kLevel, 1, false);
    }
    userSet().setInt(kExp, exp);
    sendEvent("exp_acquire");
    if (isLevelUp) sendEvent("level_up_exp");
}
