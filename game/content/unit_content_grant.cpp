#include "engine/base/log.h"
#include "engine/scene/event.h"
#include "game/content/material.h"
#include "game/content/unit_content.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/data/data_balance.h"
#include "game/profile/castle_obj.h"
#include "game/profile/list_equipment.h"
#include "game/profile/user_gem.h"
#include "game/profile/user_item.h"
#include "game/profile/user_profiler.h"
#include "game/rules/chest_system.h"
#include "game/services/skip_ads.h"

static void addMoney(const std::string& currency, int amount) {
    auto* player = cSingleton<cUserProfiler>::GetInstance();
    if (currency == "gold") player->addGold(amount);
    if (currency == "diamond") player->addDiamond(amount);
    if (currency == "crystal") player->addCrystal(amount);
}

static void unlockArmy(const std::string& id) {
    auto* armies = cSingleton<cDataBalance>::GetInstance()->armyList();
    cArmyData* army = armies->getArmy(id);
    if (!army || army->getCurLevel() > 0) return;
    armies->unlockArmy(id, false);
    sendEvent(event_army_unlocked, id);
}

static void openChest(const std::string& id, bool doubled) {
    const ulo::Json& chest = cDataJson::getJson(json_chest).at(id);
    if (!chest.exists()) return;
    for (auto& reward : cSingleton<cChestSystem>::GetInstance()->getListUnitContentChest(chest, doubled))
        reward.acquire(false, false);
}

void cUnitContent::acquire(bool, bool doubled) const {
    auto* balance = cSingleton<cDataBalance>::GetInstance();
    auto* player = cSingleton<cUserProfiler>::GetInstance();
    switch (_type) {
        case content_money:
            return addMoney(_id, _amount);
        case content_material_skill:
            return balance->talentList()->getTalent(_id).addMaterial(_amount);
        case content_castle_material:
            return cSingleton<cCastleObj>::GetInstance()->increaseMaterial(_id, _amount);
        case content_gem:
            return cUserGem::addGem(_id, _amount);
        case content_item_active:
            return player->addNumMisc(_id, _amount);
        case content_army_unlock:
            return unlockArmy(_id);
        case content_chest:
            return openChest(_id, doubled);
        case content_item:
            return cSingleton<cUserItem>::GetInstance()->addItem(_id, _amount);
        case content_weapon:
        case content_head:
        case content_body:
        case content_shoes:
            return cSingleton<cListEquipment>::GetInstance()->addEquip(_type - content_weapon,
                                                                       cUtils::toInt(_id, -1), _amount);
        case content_misc:
            if (_id == "pass_ads") player->getSkipAds()->addSkipAds(_amount);
            return;
        case content_material:
            return player->getMaterial()->addMaterial(_id, _amount);
        case content_material_army:
            if (cArmyData* army = balance->armyList()->getArmy(_id)) army->addMaterialEvovle(_amount);
            return;
        default:
            logWarning("nobody keeps %s", getRewardInfo());
    }
}
