// Evolving costs the army's own cards and gold, and makes every attribute grow as by ten more levels.
#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/text.h"
#include "game/rules/army/army_data.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/army/saved_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/ui/messages.h"

static std::string countKey(const std::string& id) {
    return "evovle_" + id;
}

int cArmyData::getCurEvovle() const {
    return savedLevel(*cDataBase::getTable(db_army), countKey(_id), kHighestEvolve);
}

int cArmyData::getCurCardEvovle() const {
    return cDataBase::getTable(db_material_army)->getInt(_id);
}

bool cArmyData::isCardWanted() const {
    int required = 0;
    for (int step = getCurEvovle() + 1; step <= _evovleMax; ++step)
        required += balance().getArmyUpgrade()->getCardEvovleRequire(step);
    return getCurCardEvovle() < required;
}

void cArmyData::addMaterialEvovle(int amount) {
    cDataBase::getTable(db_material_army)->updateIncreaseInt(_id, amount);
}

int cArmyData::getRequireCardEvovle() const {
    return balance().getArmyUpgrade()->getCardEvovleRequire(getCurEvovle() + 1);
}

int cArmyData::getPriceEvovle() const {
    return balance().getArmyUpgrade()->getGoldEvovleRequire(getCurEvovle() + 1);
}

int cArmyData::getLevelRequire() const {
    return balance().getArmyUpgrade()->getLevelEvovleRequire(getCurEvovle() + 1);
}

bool cArmyData::evovleArmy() {
    if (isFullyEvolved()) return false;
    int cards = getRequireCardEvovle(), gold = getPriceEvovle(), level = getLevelRequire();
    if (getCurCardEvovle() < cards) {
        cGameUtils::showRefusal(cText::getText(text_main, "txt_not_enough_fragment"));
        return false;
    }
    if (!player().isGoldAvail(gold)) {
        Screens::offerGold();
        return false;
    }
    if (getCurLevel() < level) {
        cGameUtils::showRefusal(format(cText::getText(text_main, "txt_cat_level_to_evovle"), level));
        return false;
    }
    addMaterialEvovle(-cards);
    player().reduceGold(gold);
    cDataBase::getTable(db_army)->updateIncreaseInt(countKey(_id), 1);
    sendEvent(event_army_evolved);
    return true;
}
