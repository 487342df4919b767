/*
 * Gives rewards to the player and remembers which kinds were already shown. acquire sends each
 * type to the part of the profile that keeps it; chests and random gifts first become other
 * records, which come back through acquire. Of its two flags, `doubled` matters to chests alone
 * and `openDialog` to random gifts alone. It changes nothing in the record itself, so each call
 * gives the reward again.
 */
#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/content/material.h"
#include "game/content/misc.h"
#include "game/content/unit_content.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/game_utils.h"
#include "game/core/utils.h"
#include "game/data/data_balance.h"
#include "game/dialogs/gear/dialog_chest_claim.h"
#include "game/profile/castle_obj.h"
#include "game/profile/list_equipment.h"
#include "game/profile/user_gem.h"
#include "game/profile/user_item.h"
#include "game/profile/user_notify.h"
#include "game/profile/user_profiler.h"
#include "game/rules/chest_system.h"
#include "game/rules/event_season.h"
#include "game/rules/gift_group_random.h"
#include "game/rules/pvp_user.h"
#include "game/services/qmx_sdk.h"
#include "game/services/skip_ads.h"

static void addMoney(const std::string& currency, int amount) {
    auto* player = cSingleton<cUserProfiler>::GetInstance();
    // At most one of these matches; another currency changes no balance, but the event is logged
    // for it too.
    if (currency == "gold") player->addGold(amount);
    if (currency == "diamond") player->addDiamond(amount);
    if (currency == "crystal") player->addCrystal(amount);
    qmxSDKv2::logEvent("earn_virtual_currency",
                       format("virtual_currency_name;%s;value;%d", currency, amount));
}

static void unlockArmy(const std::string& id) {
    auto* armies = cSingleton<cDataBalance>::GetInstance()->armyList();
    cArmyData* army = armies->getArmy(id);
    // An unknown army, or one that is already unlocked, changes nothing and sends no event.
    if (!army || army->getCurLevel() > 0) return;
    armies->unlockArmy(id, false);
    // Sent after the unlocking, so that listeners find the army already unlocked.
    sendEvent(event_army_unlocked, id);
}

// All of it is the player's before the first card turns.
static void openChest(const std::string& id, bool doubled) {
    const ulo::Json& chest = cDataJson::getJson(json_chest).at(id);
    if (!chest.exists()) return;
    auto rewards = cSingleton<cChestSystem>::GetInstance()->getListUnitContentChest(chest, doubled);
    // Both flags are false: the doubling already went into the list, and the dialog below shows
    // the rewards. The loop must come before the list is moved away.
    for (const cUnitContent& reward : rewards) reward.acquire(false, false);
    cDialogChestClaim::showRewards(std::move(rewards));
}

static void drawGift(const std::string& group, int amount, bool openDialog) {
    cUnitContent gift = cGiftGroupRandom(group).getGift(amount);
    // A draw without a proper record gives nothing.
    if (!gift.getIsValid()) return;
    if (openDialog)
        cGameUtils::showAddUnitContent(gift);
    else
        gift.acquire(false, false);
}

static void grantSpecial(const std::string& id, int amount) {
    // Of these goods only "pass_ads" uses the amount; the others happen once per call, however
    // large it is.
    if (id == "pass_ads") cSingleton<cUserProfiler>::GetInstance()->getSkipAds()->addSkipAds(amount);
    if (id == "battle_pass") cSingleton<cPvPUser>::GetInstance()->buyBattlePass();
    if (id == "remove_ads") cMisc::removeAds();
    if (id == "cheat_time") cDataBase::getTable(db_user)->setInt("user_banned_time", 0);
}

void cUnitContent::acquire(bool openDialog, bool doubled) const {
    auto* balance = cSingleton<cDataBalance>::GetInstance();
    auto* player = cSingleton<cUserProfiler>::GetInstance();
    switch (_type) {
        case content_money:
            return addMoney(_id, _amount);
        case content_material_skill:
            // The talent is changed through what getTalent returns, so no separate store call
            // follows.
            return balance->talentList()->getTalent(_id).addMaterial(_amount);
        case content_castle_material:
            return cSingleton<cCastleObj>::GetInstance()->increaseMaterial(_id, _amount);
        case content_gem:
            cUserGem::addGem(_id, _amount);
            // The flag is raised before checkNotify runs, so that the check already counts the new
            // gem.
            cSingleton<cUserNotify>::GetInstance()->setNotifyFeature(cUserNotify::GEMS, true);
            return cSingleton<cUserNotify>::GetInstance()->checkNotify();
        case content_item_active:
            return player->addNumMisc(_id, _amount);
        case content_army_unlock:
            return unlockArmy(_id);
        case content_chest:
            return openChest(_id, doubled);
        case content_item:
            return cSingleton<cUserItem>::GetInstance()->addItem(_id, _amount);
        case content_random:
            return drawGift(_id, _amount, openDialog);
        case content_weapon:
        case content_head:
        case content_body:
        case content_shoes:
            // The four gear types follow each other in eContent, so the difference is the kind:
            // weapon 0, head 1, body 2, shoes 3. "head:4:1" becomes addEquip(1, 4, 1), and an id
            // that isn't a number becomes row -1.
            return cSingleton<cListEquipment>::GetInstance()->addEquip(_type - content_weapon,
                                                                       cUtils::toInt(_id, -1), _amount);
        case content_misc:
            return grantSpecial(_id, _amount);
        case content_material:
            return player->getMaterial()->addMaterial(_id, _amount);
        case content_event_material:
            return cSingleton<cEventSeason>::GetInstance()->addMaterial(_id, _amount);
        case content_material_army:
            // Material for an unknown army is dropped.
            if (cArmyData* army = balance->armyList()->getArmy(_id)) army->addMaterialEvovle(_amount);
            return;
        default:  // conditions, and what only dialogs open
            return;
    }
}

// --- "New" marks

static bool hasNewMark(int type) {
    // isNew and setNew share this list, so a type added here is both asked for and recorded.
    return type == content_item || type == content_gem || type == content_material_skill;
}

bool cUnitContent::isNew() const {
    // An unlocked army is new each time, and setNew stores nothing for it.
    if (_type == content_army_unlock) return true;
    // The key holds the number of the type, so the gem ruby_1 is kept under "new_3_ruby_1".
    // Putting a value before content_gem in eContent would shift that number and make known goods
    // new again. setNew must build the same key.
    return hasNewMark(_type) &&
           !cDataBase::getTable(db_new_unitcontent)->getInt(format("new_%d_%s", _type, _id));
}

void cUnitContent::setNew() const {
    if (hasNewMark(_type))
        cDataBase::getTable(db_new_unitcontent)->setInt(format("new_%d_%s", _type, _id), 1);
}
