#include "game/rules/player/user_notify.h"

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/raid/raid_system.h"

static constexpr const char* kArmy = "ARMY_%s";
static constexpr const char* kArmyClass = "ARMY_CLASS_%s";
static constexpr const char* kBadgeCount = "NUM_FEATURE_%d";
static constexpr const char* kBadge = "FEATURE_%d";
static constexpr const char* kNewArmy = "NEW_ARMY_SELECT";
static constexpr const char* kNewBag = "NEW_BAG";
static constexpr const char* kGem = "GEM_%s";
static constexpr const char* kNewSkill = "NEW_SKILL_%s";
static constexpr const char* kFeatureShown = "NEW_%s";
static constexpr const char* kEquipmentSeen = "NEW_EQUIP_%d,_%s";
static constexpr const char* kCardNotPlayed = "new_unlocked_%s";

// This set is written only when it is told to.
static cDataSet& marks() {
    return *cDataBase::getTable(db_notify);
}

static void saveMark(const std::string& key, bool on) {
    marks().setBool(key, on);
    marks().save();
}

// --- Armies

void cUserNotify::checkNotify() {
    int improvable = 0;
    auto mark = [](const std::string& key, bool on) { marks().setInt(key, on, false, true); };
    for (const std::string& id : armies()._listArmy) {
        bool isNotify = armies().getArmy(id)->isNotify();
        improvable += isNotify;
        mark(format(kArmy, id), isNotify);
    }
    for (const char* classKey : HERO_CLASSES) {
        const cArmyData* chosen = armies().getArmy(armies().getArmyUsing(classKey));
        mark(format(kArmyClass, classKey), chosen && chosen->isNotify());
    }
    setNotifyNum(UNITS, improvable);
    setNotifyFeature(UNITS, improvable > 0);
    cSingleton<cRaidSystem>::GetInstance()->checkNotify();
}

bool cUserNotify::isNotifyArmy(const std::string& id) const {
    return marks().getBool(format(kArmy, id));
}

bool cUserNotify::isNotifyArmyClass(const std::string& classKey) const {
    return marks().getBool(format(kArmyClass, classKey));
}

// --- Badges

int cUserNotify::getNotifyNum(int badge) const {
    return marks().getInt(format(kBadgeCount, badge));
}

void cUserNotify::setNotifyNum(int badge, int count) {
    marks().setInt(format(kBadgeCount, badge), count);
}

bool cUserNotify::isNotifyFeature(int badge) const {
    return marks().getBool(format(kBadge, badge));
}

void cUserNotify::setNotifyFeature(int badge, bool on) {
    marks().setBool(format(kBadge, badge), on);
}

// --- New things

bool cUserNotify::isNotifyNewArmy() const {
    return marks().getInt(kNewArmy) != 0;
}

void cUserNotify::setNewArmy(bool isNew) {
    saveMark(kNewArmy, isNew);
}

bool cUserNotify::isNotifyNewBag() const {
    return marks().getInt(kNewBag) != 0;
}

void cUserNotify::setNewBag(bool isNew) {
    if (isNotifyNewBag() != isNew) saveMark(kNewBag, isNew);
}

bool cUserNotify::isNotifyGem(const std::string& id) const {
    return marks().getBool(format(kGem, id));
}

void cUserNotify::setNotifyGem(const std::string& id, bool isNew) {
    saveMark(format(kGem, id), isNew);
}

bool cUserNotify::isNewSkill(const std::string& itemId) const {
    return marks().getInt(format(kNewSkill, itemId)) != 0;
}

void cUserNotify::setNewSkill(const std::string& itemId, bool isNew) {
    saveMark(format(kNewSkill, itemId), isNew);
}

bool cUserNotify::isNewUnlocked(const std::string& armyId) const {
    return cDataBase::getTable(db_army)->getBool(format(kCardNotPlayed, armyId));
}

void cUserNotify::setNewUnlocked(const std::string& armyId, bool isNew) {
    cDataBase::getTable(db_army)->setBool(format(kCardNotPlayed, armyId), isNew);
}

// --- Seen things

bool cUserNotify::isNewFeature(const std::string& word) const {
    return marks().getInt(format(kFeatureShown, word)) != 0;
}

void cUserNotify::setNewFeature(const std::string& word, bool isShown) {
    saveMark(format(kFeatureShown, word), isShown);
}

bool cUserNotify::isNewEquipment(int kind, const std::string& id) const {
    return marks().getInt(format(kEquipmentSeen, kind, id)) == 0;
}

void cUserNotify::setNewEquipment(int kind, const std::string& id) {
    saveMark(format(kEquipmentSeen, kind, id), true);
}
