// A record as a reward.
#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/gear/user_gem.h"
#include "game/rules/goods/chest.h"
#include "game/rules/goods/currency.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/goods/material.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/rules/season/event_season.h"
#include "game/rules/shop/misc.h"
#include "game/rules/shop/skip_ads.h"
#include "game/rules/shop/wallet_pause.h"
#include "game/rules/spells/user_item.h"
#include "game/services/qmx_sdk.h"

// --- One function for each type that does more than count up

static void addMoney(const std::string& id, int amount) {
    if (const Currency* money = Currency::find(id)) (player().*money->add)(amount);
    qmxSDKv2::logEvent("earn_virtual_currency", format("virtual_currency_name;%s;value;%d", id, amount));
}

static void addGem(const std::string& id, int count) {
    cUserGem::addGem(id, count);
    auto* marks = cSingleton<cUserNotify>::GetInstance();
    marks->setNotifyFeature(cUserNotify::GEMS, true);
    marks->checkNotify();
}

static void unlockArmy(const std::string& id) {
    cArmyData* army = armies().getArmy(id);
    if (!army || army->getCurLevel() > 0) return;
    armies().unlockArmy(id, false);
    sendEvent(event_army_unlocked, id);
}

static void openChests(const std::string& id, int count, bool doubled) {
    cListUnitContent contents;
    contents._list = cChest(id).draw(count, doubled);
    if (count > 1) contents.makeUnique();  // nobody wants to turn the same card twelve times
    if (contents._list.empty()) return;
    cWalletPause walletPause;
    contents.acquireAll();
    Screens::openChest(id, contents, doubled);
}

static void drawGift(const std::string& group, int amount, bool openDialog) {
    auto gift = cGiftGroupRandom(group).getGift(amount);
    if (!gift) return;
    openDialog ? cGameUtils::showAddUnitContent(cListUnitContent(*gift)) : gift->acquire();
}

static void addSpecial(const std::string& id, int count) {
    if (id == "pass_ads") player().getSkipAds()->addSkipAds(count);
    if (id == "battle_pass") {
        arena().buyBattlePass();
        sendEvent(event_pass_changed);
    }
    if (id == "remove_ads") cMisc::removeAds();
    if (id == "cheat_time") cDataBase::getTable(db_user)->setInt("user_banned_time", 0);
}

void cUnitContent::acquire(bool openDialog, bool doubled) const {
    if (!isKnown() || _amount < 0) return;  // a reward takes nothing away
    switch (_type) {
        case content_money:
            return addMoney(_id, _amount);
        case content_material_skill:
            return balance().talentList()->getTalent(_id).addMaterial(_amount);
        case content_castle_material:
            return cSingleton<cCastleObj>::GetInstance()->increaseMaterial(_id, _amount);
        case content_gem:
            return addGem(_id, _amount);
        case content_item_active:
            return player().addNumMisc(_id, _amount);
        case content_army_unlock:
            return unlockArmy(_id);
        case content_chest:
            return openChests(_id, _amount, doubled);
        case content_item:
            return cSingleton<cUserItem>::GetInstance()->addItem(_id, _amount);
        case content_random:
            return drawGift(_id, _amount, openDialog);
        case content_weapon:
        case content_head:
        case content_body:
        case content_shoes:
            return cSingleton<cListEquipment>::GetInstance()->addEquip(_type - content_weapon,
                                                                       cUtils::toInt(_id, -1), _amount);
        case content_misc:
            return addSpecial(_id, _amount);
        case content_material:
            return player().getMaterial()->addMaterial(_id, _amount);
        case content_event_material:
            return cSingleton<cEventSeason>::GetInstance()->addMaterial(_id, _amount);
        case content_material_army:
            if (cArmyData* army = armies().getArmy(_id)) army->addMaterialEvovle(_amount);
            return;
        default:  // conditions, and chests of recruits, which their shop opens
            return;
    }
}

void cListUnitContent::acquireTogether() const {
    cListUnitContent all;
    for (const cUnitContent& content : _list) {
        bool isChest = content.getType() == content_chest;
        auto held = isChest ? cChest(content.getId()).draw(content._amount, false) : std::vector{content};
        all._list.insert(all._list.end(), held.begin(), held.end());
    }
    all.makeUnique();
    all.acquireAll();
    Screens::sumUpRewards(all);
}

void cGameUtils::showAddUnitContent(const cListUnitContent& rewards) {
    cWalletPause walletPause;
    cListUnitContent shown;
    for (const cUnitContent& reward : rewards._list) {
        auto given = reward.getType() == content_random
                         ? cGiftGroupRandom(reward.getId()).getGift(reward._amount)
                         : std::optional(reward);
        if (!given) continue;
        given->acquire();
        shown._list.push_back(*given);
    }
    Screens::showRewards(shown);
}

// --- What the player has been shown

static bool isMarked(int type) {
    return type == content_item || type == content_gem || type == content_material_skill;
}

static std::string markOf(const cUnitContent& content) {
    return format("new_%d_%s", content.getType(), content.getId());
}

bool cUnitContent::isNew() const {
    return _type == content_army_unlock ||
           (isMarked(_type) && cDataBase::getTable(db_new_unitcontent)->getInt(markOf(*this)) == 0);
}

void cUnitContent::setNew() const {
    if (isMarked(_type)) cDataBase::getTable(db_new_unitcontent)->setInt(markOf(*this), 1);
}
