// Evolving costs the army's own cards and gold, and makes every attribute grow as by ten more levels.
#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/text.h"
#include "game/rules/army/army_data.h"
#include "game/rules/army/saved_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/ui/messages.h"

namespace {
struct EvolveCost {
    int cards, gold, level;
};
}

static constexpr EvolveCost kFirstCost{50, 150000, 30}, kLaterCost{150, 250000, 50};

static const EvolveCost& costAfter(int evolveCount) {
    return evolveCount == 0 ? kFirstCost : kLaterCost;
}

static std::string countKey(const std::string& id) {
    return "evovle_" + id;
}

int cArmyData::getCurEvovle() const {
    return savedLevel(*cDataBase::getTable(db_army), countKey(_id), kHighestEvolve);
}

int cArmyData::getCurCardEvovle() const {
    return cDataBase::getTable(db_material_army)->getInt(_id);
}

void cArmyData::addMaterialEvovle(int amount) {
    cDataBase::getTable(db_material_army)->updateIncreaseInt(_id, amount);
}

int cArmyData::getRequireCardEvovle() const {
    return costAfter(getCurEvovle()).cards;
}

int cArmyData::getPriceEvovle() const {
    return costAfter(getCurEvovle()).gold;
}

int cArmyData::getLevelRequire() const {
    return costAfter(getCurEvovle()).level;
}

bool cArmyData::evovleArmy() {
    if (getCurEvovle() >= _evovleMax) return false;
    EvolveCost cost = costAfter(getCurEvovle());
    auto* player = cSingleton<cUserProfiler>::GetInstance();
    if (getCurCardEvovle() < cost.cards) {
        cGameUtils::showRefusal(cText::getText(text_main, "txt_not_enough_fragment"));
        return false;
    }
    if (!player->isGoldAvail(cost.gold)) {
        Screens::offerGold();
        return false;
    }
    if (getCurLevel() < cost.level) {
        cGameUtils::showRefusal(format(cText::getText(text_main, "txt_cat_level_to_evovle"), cost.level));
        return false;
    }
    addMaterialEvovle(-cost.cards);
    player->reduceGold(cost.gold);
    cDataBase::getTable(db_army)->updateIncreaseInt(countKey(_id), 1);
    sendEvent(event_army_evolved);
    return true;
}
