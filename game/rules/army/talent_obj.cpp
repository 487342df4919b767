#include "game/rules/army/talent_obj.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/army/saved_level.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"

static cDataSet& progress() {
    return *cDataBase::getTable(db_talents);
}

static const cArmyUpgrade& costs() {
    return *balance().getArmyUpgrade();
}

void cTalentObj::setArmyData(cArmyData* army) {
    _army = army;
    _armyId = army->getId();
}

void cTalentObj::load(const ulo::Json& entry) {
    _jsonData = &entry;
    _name = entry.getKeyName();
    int highest = costs().getMaxLevel(getArmyRarity());
    _maxLevel = std::min(highest, entry.toInt("max_level", highest));
    _evovleUnlock = entry.toInt("evovle_unlock");
    _levelUnlock = entry.toInt("unlock_at_army_level");
    _bounceForce = entry.toFloat("bounce_force");
    _jsonAttrData = &entry.at("attrs");
    for (const ulo::Json& attr : *_jsonAttrData) {
        std::string name(attr.getKeyName());
        if (attr.isArray()) {
            auto& formulas = _attrsByStar[name];
            for (const ulo::Json& formula : attr) formulas.emplace_back(formula.toString());
        } else {
            _attrs[name] = cExpoValue(attr.toString());
        }
    }
}

int cTalentObj::getArmyRarity() const {
    if (!_army) _army = armies().getArmy(_armyId);
    return _army ? _army->getRarity() : 0;
}

std::string cTalentObj::getName() const {
    return cText::getText(text_skills, "txt_name_" + _name);
}

std::string cTalentObj::getIconUrl() const {
    return format("icons/skills/%s.png", _name);
}

int cTalentObj::getLevel() const {
    int level = savedLevel(progress(), _name, kHighestTalent);
    return level == 0 && _levelUnlock <= 0 ? 1 : level;
}

int cTalentObj::getCurMaterial() const {
    return progress().getInt("material_" + _name);
}

void cTalentObj::addMaterial(int amount) {
    progress().updateIncreaseInt("material_" + _name, amount);
}

static int cardsFor(int rarity, int level) {
    return std::max(1, costs().getCardSkillRequire(rarity, level));
}

bool cTalentObj::isCardWanted() const {
    int required = 0;
    for (int level = std::max(1, getLevel()); level < _maxLevel; ++level)
        required += cardsFor(getArmyRarity(), level);
    return getCurMaterial() < required;
}

int cTalentObj::getPrice() const {
    return costs().getGoldSkillRequire(getArmyRarity(), getLevel());
}

int cTalentObj::getCardRequire() const {
    return cardsFor(getArmyRarity(), std::max(1, getLevel()));
}

bool cTalentObj::isMoneyRequire() const {
    return player().isGoldAvail(getPrice());
}

bool cTalentObj::upLevel() {
    if (!isCanUpgrade()) return false;
    int level = getLevel();
    player().reduceGold(getPrice());
    addMaterial(-getCardRequire());
    cSingleton<cUserLevel>::GetInstance()->addExp(costs().getExpSkillAcquire(getArmyRarity(), level));
    progress().setInt(_name, level + 1);
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("upgrade_skill", _name, 1);
    cSingleton<cUserNotify>::GetInstance()->checkNotify();
    return true;
}

static float valueAt(const cTalentObj::Attrs& attrs, std::string_view name, int level) {
    auto found = attrs.find(name);
    return found == attrs.end() ? 0 : found->second.getValue(level);
}

float cTalentObj::getValue(std::string_view attr) const {
    return valueAt(_attrs, attr, getLevel());
}

float cTalentObj::getNextValue(std::string_view attr) const {
    return valueAt(_attrs, attr, getLevel() + 1);
}

float cTalentObj::getIncreaseValue(std::string_view attr) const {
    auto found = _attrs.find(attr);
    return found == _attrs.end() ? 0 : found->second.getIncrease();
}

float cTalentObj::getValueByStar(std::string_view attr, int star) const {
    auto found = _attrsByStar.find(attr);
    if (found == _attrsByStar.end()) return 0;
    int index = std::min(int(found->second.size()), star) - 1;
    return index < 0 ? 0 : found->second[size_t(index)].getValue(getLevel());
}
