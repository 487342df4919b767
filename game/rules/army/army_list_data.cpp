#include "game/rules/army/army_list_data.h"

#include <algorithm>

#include "engine/base/log.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/screens.h"

// --- Loading

cArmyListData::cArmyListData() {
    cArmyData::_listArmyLevelUp.clear();  // of the player before
    for (const ulo::Json& file : cDataJson::getJson(json_orcs)) loadEnemy("orcs/" + file.toString());
    for (const ulo::Json& files : cDataJson::getJson(json_armies)) {
        std::string classKey(files.getKeyName());
        _mapClass[classKey];
        for (const ulo::Json& file : files) loadArmy(file.toString(), classKey);
    }
}

// Null, with a line in the log, for a file that can't be a unit.
static std::unique_ptr<cArmyData> readUnit(const std::string& name, bool isEnemy) {
    const ulo::Json& file = cDataJson::getJson(name);
    std::string_view missing = cArmyData::missingKey(file);
    if (!missing.empty()) {
        logWarning("jsons/%s is left out: its \"%s\" is missing or incomplete", name, missing);
        return nullptr;
    }
    auto unit = std::make_unique<cArmyData>();
    unit->load(file, isEnemy);
    return unit;
}

void cArmyListData::loadEnemy(const std::string& name) {
    auto enemy = readUnit(name, true);
    if (!enemy) return;
    std::string id = enemy->getId();
    _listEnemy.push_back(id);
    _mapEnemy[id] = std::move(enemy);
}

void cArmyListData::loadArmy(const std::string& name, const std::string& classKey) {
    if (!cDataJson::getJson(name).toBoolean("visible", true)) return;
    auto army = readUnit(name, false);
    if (!army) return;
    std::string id = army->getId();
    army->setClassType(classKey);
    army->checkSkillUnlock();
    army->checkDataOldVersion();
    // These two could once raise an attribute that they no longer have.
    if (id == "Sorcerer" || id == "Mage") army->resetAttribute("range_aoe");
    _mapClass[classKey].push_back(id);
    (army->isSpiritArmy() ? _listSpirit : _listArmy).push_back(id);
    updateTalentsUnlocked(*army);
    _mapArmy[id] = std::move(army);
}

void cArmyListData::updateTalentsUnlocked(const cArmyData& army) {
    bool isDue = army.isDue();
    for (auto& [name, talent] : army.getTalents()) {
        if (isDue) _skillUnlocked.insert(name);
        if (army.isUnlocked()) _skillArmyUnlocked.insert(name);
        _skillOwner[name] = army.getId();
    }
}

bool cArmyListData::sortLevelUnlock(const std::string& idA, const std::string& idB) {
    auto unlockValue = [&](const std::string& id) {
        return armies().getArmy(id)->getUnlockCondition()._amount;
    };
    return unlockValue(idA) < unlockValue(idB);
}

void cArmyListData::sortListArmy() {
    for (auto* list : {&_listArmy, &_listSpirit})
        std::stable_sort(list->begin(), list->end(), sortLevelUnlock);
}

// --- Look-ups

static cArmyData* find(const std::map<std::string, std::unique_ptr<cArmyData>>& units,
                       const std::string& id) {
    auto found = units.find(id);
    return found == units.end() ? nullptr : found->second.get();
}

cArmyData* cArmyListData::getArmy(const std::string& id) const {
    cArmyData* army = find(_mapArmy, id);
    return army ? army : getEnemy(id);
}

cArmyData* cArmyListData::getEnemy(const std::string& id) const {
    return find(_mapEnemy, id);
}

cArmyData* cArmyListData::getArmyBySkill(const std::string& skill) const {
    auto owner = _skillOwner.find(skill);
    return owner == _skillOwner.end() ? nullptr : getArmy(owner->second);
}

const std::vector<std::string>& cArmyListData::getListArmy(const std::string& classKey) const {
    static const std::vector<std::string> none;
    auto found = _mapClass.find(classKey);
    return found == _mapClass.end() ? none : found->second;
}

template <class Test>
static std::vector<cArmyData*> select(const cArmyListData& armies, Test test) {
    std::vector<cArmyData*> selected;
    for (auto& [id, army] : armies._mapArmy) {
        if (!army->isSpiritArmy() && test(*army)) selected.push_back(army.get());
    }
    return selected;
}

std::vector<cArmyData*> cArmyListData::getListArmyUnlocked() const {
    return select(*this, [](const cArmyData& army) { return army.isUnlocked(); });
}

std::vector<cArmyData*> cArmyListData::getListArmyToUnlockFree() const {
    return select(*this,
                  [](const cArmyData& army) { return !army.isUnlocked() && army.getPrice()._amount == 0; });
}

bool cArmyListData::isArmyUnlocked(const std::string& skill) const {
    const cArmyData* army = getArmyBySkill(skill);
    return army && army->isUnlocked();
}

bool cArmyListData::isSkillCardWanted(const std::string& skill) const {
    return isSkillArmyUnlocked(skill) && balance().talentList()->getTalent(skill).isCardWanted();
}

// --- Choosing and unlocking

static cDataSet& chosen() {
    return *cDataBase::getTable(db_army_class_sel);
}

// A save may name a cat that has left the tables: the first that the player has takes its place.
std::string cArmyListData::getArmyUsing(const std::string& classKey) const {
    std::string id = chosen().getString(classKey);
    const auto& cats = getListArmy(classKey);
    if (std::ranges::find(cats, id) != cats.end()) return id;
    auto owned = std::ranges::find_if(cats, [&](auto& cat) { return getArmy(cat)->isUnlocked(); });
    return owned == cats.end() ? "" : *owned;
}

void cArmyListData::setArmyUsing(const std::string& id) {
    const cArmyData* army = find(_mapArmy, id);
    if (army) chosen().updateString(army->getClassType(), id);
}

// What every unlocked army gets, however it was unlocked.
void cArmyListData::welcome(const cArmyData& army) {
    if (getArmyUsing(army.getClassType()) == army.getId()) setArmyUsing(army.getId());
    constexpr std::pair<const char*, const char*> kTutorials[] = {
        {"Sword-caster", "ShowTutNewSwordCaster"},
        {"Sorcerer", "ShowTutNewSorcerer"},
        {"Axe", "ShowTutNewAxe"},
    };
    for (auto [id, mark] : kTutorials) {
        if (army.getId() == id) cDataBase::getTable(db_misc)->setInt(mark, 1);
    }
}

std::string cArmyListData::checkUnlockArmy(bool showDialog) {
    std::string first;
    for (auto& [id, army] : _mapArmy) {
        if (army->isUnlocked() || army->getPrice()._amount != 0 || !army->getUnlockCondition().isCanBuy(1))
            continue;
        army->unlockArmy();
        if (showDialog) Screens::showNewCat(id);
        if (first.empty()) first = id;
        welcome(*army);
    }
    return first;
}

void cArmyListData::unlockArmy(const std::string& id, bool noUserExp) {
    cArmyData* army = find(_mapArmy, id);
    if (!army || army->getCurLevel() != 0) return;
    army->unlockArmy();
    welcome(*army);
    if (!noUserExp) cSingleton<cUserLevel>::GetInstance()->addExpArmyUnlock(army->getCurLevel());
}

void cArmyListData::checkNewArmy() {
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    bool isAny = false;
    for (auto& [id, army] : _mapArmy) {
        if (army->getUnlockCondition()._amount != stage) continue;
        army->setNewArmy(true);
        isAny |= !army->isSpiritArmy();  // the castle's cats have their own page
    }
    if (isAny) cSingleton<cUserNotify>::GetInstance()->setNewArmy(true);
}

// --- Experience of the running battle

void cArmyListData::addExp(const std::string& id, int amount) {
    _mapExpPending[id] += amount;
}

void cArmyListData::checkExp() {
    for (auto [id, amount] : std::exchange(_mapExpPending, {})) {
        if (cArmyData* army = getArmy(id)) army->addExp(amount);
    }
}
