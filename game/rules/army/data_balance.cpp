#include "game/rules/army/data_balance.h"

#include <algorithm>

#include "game/core/data_json.h"
#include "game/core/utils.h"
#include "game/services/qmx_sdk.h"

void cDataBalance::load() {
    loadBaseAttr();
    _armyUpgrade = std::make_unique<cArmyUpgrade>();
    _talentList = std::make_unique<cTalentsList>();  // filled by the armies
    _armyList = std::make_unique<cArmyListData>();
    _armyList->sortListArmy();
    loadCardRule();
    chestPriceFactor = cUtils::toFloat(qmxSDKv2::getRemoteStr("chest_price", "1"), 1);
}

void cDataBalance::loadBaseAttr() {
    _slotOnHand = cDataJson::getJson(json_db_user).at("db_misc").toInt("slot_on_hand");
    const ulo::Json& table = cDataJson::getJson(json_game_init);
    _pointLevel.setValue(table.toString("level_up_points"));
    _pointAttrRequire.setValue(table.toString("attr_points_require"));
    _maxEnemyClassic = table.toInt("max_enemy_classic");
    _maxEnemyEndless = table.toInt("max_enemy_endless");
    for (int i = 0; i < 5; ++i) {
        slotCastleUpgrade[size_t(i)] = table.at("slot_castle_upgrade").at(i).toInt();
        slotCastleReborn[size_t(i)] = table.at("slot_castle_reborn").at(i).toInt();
    }
}

void cDataBalance::loadCardRule() {
    const ulo::Json& rule = cDataJson::getJson(json_game_init).at("card_random");
    _cardRandomInfo = std::make_unique<cCardRandomRule>();
    _cardRandomInfo->stageCardEnemy = rule.toInt("stage_card_enemy");
    _cardRandomInfo->numCardRandomLoop = rule.toInt("num_card_random_loop");
    _cardRandomInfo->numCardSpellLoop = rule.toInt("num_card_spell_loop");
}

int cDataBalance::getPointLevel(int) const {
    return int(_pointLevel.getConstant());
}

int cDataBalance::getPointAttrRequire(int level) const {
    return std::min(int(_pointAttrRequire.getValue(level + 1)), 3);
}
