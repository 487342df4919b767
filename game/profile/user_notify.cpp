#include "game/profile/user_notify.h"

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/data/army_words.h"
#include "game/data/data_balance.h"

static cDataSet& marks() {
    return *cDataBase::getTable(db_notify);
}

void cUserNotify::checkNotify() {
    const cArmyListData& armies = *cSingleton<cDataBalance>::GetInstance()->armyList();
    int improvable = 0;
    for (const std::string& id : armies._listArmy) {
        bool isNotify = armies.getArmy(id)->isNotify();
        improvable += isNotify;
        marks().setBool(format("ARMY_%s", id), isNotify);
    }
    for (const char* classKey : HERO_CLASSES) {
        const cArmyData* chosen = armies.getArmy(armies.getArmyUsing(classKey));
        marks().setBool(format("ARMY_CLASS_%s", classKey), chosen && chosen->isNotify());
    }
    marks().setInt("NUM_FEATURE_0", improvable);
    marks().setBool("FEATURE_0", improvable > 0);
}

void cUserNotify::setNewArmy(bool isNew) {
    marks().setBool("NEW_ARMY_SELECT", isNew);
    marks().save();
}

void cUserNotify::setNewUnlocked(const std::string& armyId, bool isNew) {
    cDataBase::getTable(db_army)->setBool(format("new_unlocked_%s", armyId), isNew);
}
