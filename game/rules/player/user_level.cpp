#include "game/rules/player/user_level.h"

#include <algorithm>
#include <limits>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/rules/gifts/gift_track.h"

static constexpr const char* kLevel = "user_level";  // counted from 0
static constexpr const char* kExp = "user_exp";
static constexpr int kNoEnd = std::numeric_limits<int>::max();

static cDataSet& userSet() {
    return *cDataBase::getTable(db_user);
}

static const ulo::Json& levels() {
    return cDataJson::getJson(json_user_level).at("rewards");
}

cUserLevel::cUserLevel() {
    const ulo::Json& table = cDataJson::getJson(json_user_level);
    const ulo::Json& gains = table.at("exp_gains");
    _levelMax = table.toInt("level_max", kNoEnd);
    _expRequire.setValue(table.toString("exp_require"));
    _expArmyUnlock.setValue(gains.toString("army_unlock"));
    _expSpellUp.setValue(gains.toString("spell_up"));
    _expArmyLevelUp = gains.toInt("army_level_up");
    for (int step = 0; step < int(_expArmyEvolve.size()); ++step)
        _expArmyEvolve[size_t(step)] = gains.at("army_evovle").at(step).toInt();
    checkStats();
}

int cUserLevel::getCurLevel() const {
    return std::min(userSet().getInt(kLevel), kNoEnd - 1) + 1;
}

int cUserLevel::getCurExp() const {
    return userSet().getInt(kExp);
}

int cUserLevel::getExpRequire() const {
    return int(_expRequire.getValue(getCurLevel()));
}

void cUserLevel::addExp(int amount) {
    _expPendingEffect += amount;
    int64_t exp = int64_t(getCurExp()) + amount;
    int required = getExpRequire();
    bool isLevelUp = required > 0 && exp >= required && !isMaxLevel();
    if (isLevelUp) {
        exp -= required;
        _isUserLevelUp = true;
        userSet().updateIncreaseInt(kLevel, 1, false);
        checkStats();
    }
    userSet().setInt(kExp, int(std::min<int64_t>(exp, kNoEnd)));
    sendEvent(event_exp_gained);
    if (!isLevelUp) return;
    sendEvent(event_level_up);
    checkNotify();
}

void cUserLevel::addExpArmyEvovle(int step) {
    if (step >= 0 && step < int(_expArmyEvolve.size())) addExp(_expArmyEvolve[size_t(step)]);
}

// --- For the battle

// The first row of the table is never used: row L speaks of level L.
void cUserLevel::checkStats() {
    const ulo::Json& level = levels().at(std::min(getCurLevel(), levels().size() - 1));
    _manaMax = level.toInt("mana");
    _armySize = level.toInt("army_size");
    _manaRegen = level.toFloat("mana_regen");
}

int cUserLevel::getNextManaMax() const {
    return int(levels().at(getCurLevel() + 1).toFloat("mana", -1));
}

int cUserLevel::getNextArmySize() const {
    return int(levels().at(getCurLevel() + 1).toFloat("army_size", -1));
}

float cUserLevel::getNextManaRegen() const {
    return levels().at(getCurLevel() + 1).toFloat("mana_regen", -1);
}

// --- Gifts

static std::string giftKey(int gift, bool battlePass) {
    return format(battlePass ? "bp_level_gifts_%d" : "level_gifts_%d", gift);
}

bool cUserLevel::isGiftClaimed(int gift, bool battlePass) const {
    return userSet().getBool(giftKey(gift, battlePass));
}

void cUserLevel::setGiftClaimed(int gift, bool battlePass) {
    userSet().setBool(giftKey(gift, battlePass), true);
    checkNotify();
}

void cUserLevel::checkNotify() {
    bool hadGift = _hasGiftToClaim;
    _hasGiftToClaim = kLevelGifts.getNext() != -1;
    if (_hasGiftToClaim != hadGift) sendEvent(event_level_gift);
}
