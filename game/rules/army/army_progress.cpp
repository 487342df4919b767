// How far the player has brought an army: level, experience, attribute points and unlocked talents.
#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/rules/army/army_data.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/army/saved_level.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_notify.h"

std::vector<std::string> cArmyData::_listArmyLevelUp;

static cDataSet& progress() {
    return *cDataBase::getTable(db_army);
}

static cDataSet& experience() {
    return *cDataBase::getTable(db_army_exp);
}

std::string cArmyData::pointKey() const {
    return _id + "_point";
}

std::string cArmyData::attributeKey(std::string_view attribute) const {
    return format("%s_%s", _id, attribute);
}

// --- Level

int cArmyData::getCurLevel() const {
    return savedLevel(progress(), _id, kHighestLevel);
}

void cArmyData::unlockArmy() {
    if (getCurLevel() != 0) return;
    progress().setInt(_id, std::max(1, _levelDefault));
    resetAttribute();
    checkSkillUnlock();
    cSingleton<cUserNotify>::GetInstance()->setNewUnlocked(_id, true);
    armies().updateTalentsUnlocked(*this);
}

int cArmyData::getCurExp() const {
    return experience().getInt(_id);
}

int cArmyData::getRequireExp(int level) const {
    return balance().getArmyUpgrade()->getExpRequire(level == -1 ? getCurLevel() : level);
}

void cArmyData::addExp(int amount) {
    experience().updateIncreaseInt(_id, amount);
    std::string unlockedTalent;
    upgradeLevel(unlockedTalent);
    sendEvent(event_army_exp, _id);
}

void cArmyData::upgradeLevel(std::string& unlockedTalent) {
    if (!isUnlocked() || !canLevelUp()) return;
    while (canLevelUp()) {
        int required = getRequireExp(), points = balance().getPointLevel(getCurLevel());
        progress().updateIncreaseInt(_id, 1, false);
        progress().updateIncreaseInt(pointKey(), points);
        experience().updateIncreaseInt(_id, -required);
        cSingleton<cUserLevel>::GetInstance()->addExpArmyLvlUP();
    }
    if (std::find(_listArmyLevelUp.begin(), _listArmyLevelUp.end(), _id) == _listArmyLevelUp.end())
        _listArmyLevelUp.push_back(_id);
    unlockedTalent = checkSkillUnlock();
}

bool cArmyData::canLevelUp() const {
    int required = getRequireExp();
    return required > 0 && getCurExp() >= required;
}

int cArmyData::getNextLevel(int gain, int& remaining, int& required) const {
    int exp = getCurExp() + gain, level = getCurLevel() - 1;
    do {
        ++level;
        remaining = exp;
        required = getRequireExp(level);
        exp -= required;
    } while (exp > 0 && required > 0);
    return level;
}

std::string cArmyData::checkSkillUnlock() {
    cDataSet& talents = *cDataBase::getTable(db_talents);
    std::string unlocked;
    for (const std::string& name : _talentNames) {
        if (talents.getInt(name) != 0) continue;
        if (getCurLevel() < balance().talentList()->getTalent(name).getLevelUnlock()) continue;
        talents.setInt(name, 1, false);
        unlocked = name;
    }
    if (!unlocked.empty()) talents.save();
    return unlocked;
}

// --- Attributes

int cArmyData::getPointTotal(int level) const {
    if (level == -1) level = getCurLevel();
    return balance().getPointLevel(level) * (level - 1);
}

int cArmyData::getCurAttributePoint() const {
    return progress().getInt(pointKey());
}

int cArmyData::getCurAttributeLevel(std::string_view attribute) const {
    return savedLevel(progress(), attributeKey(attribute), kHighestLevel);
}

bool cArmyData::isAttributeCanUpgrade(std::string_view attribute) const {
    if (getIncrease(attribute) == 0) return false;
    int required = balance().getPointAttrRequire(getCurAttributeLevel(attribute));
    return required != 0 && getCurAttributePoint() >= required;
}

void cArmyData::upgradeAttribute(std::string_view attribute) {
    int required = balance().getPointAttrRequire(getCurAttributeLevel(attribute));
    if (getCurAttributePoint() >= required) {
        progress().updateIncreaseInt(pointKey(), -required, false);
        progress().updateIncreaseInt(attributeKey(attribute), 1);
    }
    cSingleton<cUserNotify>::GetInstance()->checkNotify();
}

void cArmyData::resetAttribute(std::string_view attribute) {
    int level = getCurAttributeLevel(attribute), refund = 0;
    if (level <= 0) return;
    for (int i = 0; i < level; ++i) refund += balance().getPointAttrRequire(i);
    progress().updateIncreaseInt(pointKey(), refund, false);
    progress().setInt(attributeKey(attribute), 0);
}

void cArmyData::resetAttribute() {
    for (auto& [attribute, increase] : _increases) progress().setInt(attributeKey(attribute), 0, false);
    progress().setInt(pointKey(), getPointTotal());
    cSingleton<cUserNotify>::GetInstance()->checkNotify();
}

int cArmyData::getResetPrice() const {
    return balance().getArmyUpgrade()->getPriceReset(getCurLevel());
}

void cArmyData::buyResetAttribute() {
    if (cUnitContent("money", "gold", getResetPrice()).payOrTell()) resetAttribute();
}

// --- Marks

static std::string newArmyKey(const std::string& id) {
    return "NEW_ARMY_" + id;
}

// Who was once for hire at a stage stays so, even if the table now names a later one.
bool cArmyData::isDue() const {
    if (!_unlocked->getIsValid() || _unlocked->isCanBuy(1)) return true;
    constexpr int kNever = -1;
    return _unlocked->getType() == content_location &&
           cDataBase::getTable(db_notify)->getInt(newArmyKey(_id), kNever) != kNever;
}

bool cArmyData::isNewArmy() const {
    return cDataBase::getTable(db_notify)->getInt(newArmyKey(_id)) != 0;
}

void cArmyData::setNewArmy(bool isNew) {
    cDataSet& marks = *cDataBase::getTable(db_notify);
    marks.setBool(newArmyKey(_id), isNew);
    marks.save();
}

bool cArmyData::isUsing() const {
    return armies().getArmyUsing(_classType) == _id;
}

bool cArmyData::isNotify() const {
    return canRaiseAttribute() || canWearBetter() || canRaiseTalent();
}

bool cArmyData::canRaiseAttribute() const {
    constexpr int kWatched = 8;  // of the attributes
    return std::any_of(ATTRIBUTE_INFOS.begin(), ATTRIBUTE_INFOS.begin() + kWatched,
                       [this](const char* attribute) { return isAttributeCanUpgrade(attribute); });
}

bool cArmyData::canWearBetter() const {
    if (!isUnlocked() || _classType == "spirit") return false;  // who stand on the castle wear nothing
    const cListEquipment& bag = *cSingleton<cListEquipment>::GetInstance();
    for (int kind = 0; kind < 4; ++kind) {
        if (bag.getBestEquip(getEquipId(kind), kind) != -1) return true;
    }
    return false;
}

bool cArmyData::canRaiseTalent() const {
    return std::any_of(_talentNames.begin(), _talentNames.end(), [](const std::string& name) {
        const cTalentObj& talent = balance().talentList()->getTalent(name);
        return talent.getLevel() >= 1 && talent.isCanUpgrade();
    });
}
