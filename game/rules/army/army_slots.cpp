// What an army wears, and the gem slots that open with its level, or sooner for crystals.
#include <climits>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/rules/army/army_data.h"
#include "game/rules/army/gem_slots.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/gear/user_gem.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"

static constexpr const char* kEmptySlot = "-1";

static std::string gemKey(const std::string& armyId, int slot) {
    return format("gemV2_%s_%d", armyId, slot);
}

static std::string equipKey(const std::string& armyId, int slot) {
    return format("%s_equip_%d", armyId, slot);
}

bool cArmyData::isGem(std::string_view slotText) {
    return !slotText.empty() && slotText != kEmptySlot;
}

int cArmyData::getEquipId(int slot, const cDataSet* equipment) const {
    return (equipment ? equipment : cDataBase::getTable(db_army))->getInt(equipKey(_id, slot), -1);
}

void cArmyData::setEquipId(int slot, int id) {
    cDataBase::getTable(db_army)->setInt(equipKey(_id, slot), id, true, true);
}

bool cArmyData::wear(int kind, int position) {
    auto& bag = *cSingleton<cListEquipment>::GetInstance();
    if (position != -1 && bag.getCurNum(kind, position) < 1) return false;
    if (int worn = getEquipId(kind); worn != -1) bag.addEquip(kind, worn, 1);
    setEquipId(kind, position);
    if (position != -1) bag.removeEquip(kind, position, 1);
    return true;
}

int cArmyData::getNumSetCombo(int slot, int equipmentId) const {
    if (equipmentId == -1) return 0;
    int count = 0;
    for (int other = 0; other < kEquipSlots; ++other)
        count += other != slot && getEquipId(other) == equipmentId;
    return count;
}

std::string cArmyData::getSlotGem(int slot, const cDataSet* gems) const {
    return (gems ? gems : cDataBase::getTable(db_user_gem))->getString(gemKey(_id, slot));
}

void cArmyData::addSlotGem(int slot, const std::string& gem) {
    std::string old = getSlotGem(slot);
    if (isGem(gem)) {
        if (cUserGem::getNumGem(gem) < 1) return;
        cUserGem::removeGem(gem, 1);
    }
    if (isGem(old)) cUserGem::addGem(old, 1);
    // A slot that was paid for stays open.
    cDataBase::getTable(db_user_gem)
        ->updateString(gemKey(_id, slot), gem.empty() && !old.empty() ? kEmptySlot : gem);
}

int cArmyData::getMaxNumGem() const {
    return _rarity == 0 ? 1 : _rarity == 1 ? 2 : 3;
}

int cArmyData::firstLockedGemSlot() const {
    return GemSlots::firstLocked(*this);
}

int GemSlots::openingLevel(int slot) {
    const ulo::Json& levels = cDataJson::getJson(json_game_init).at("gem_level_unlock");
    return slot < levels.size() ? levels.at(slot).toInt() : INT_MAX;
}

int GemSlots::price(int slot) {
    return cDataJson::getJson(json_game_init).at("gem_price_unlock").at(slot).toInt();
}

bool GemSlots::isOpen(const cArmyData& army, int slot) {
    return !army.getSlotGem(slot).empty() || army.getCurLevel() >= openingLevel(slot);
}

int GemSlots::firstLocked(const cArmyData& army) {
    for (int slot = 0; slot < army.getMaxNumGem(); ++slot)
        if (!isOpen(army, slot)) return slot;
    return -1;
}

std::string GemSlots::gemIn(const cArmyData& army, int slot) {
    std::string gem = army.getSlotGem(slot);
    return gem == kEmptySlot ? "" : gem;
}

bool cArmyData::unlockSlotGem() {
    int slot = firstLockedGemSlot();
    if (slot == -1 || !cUnitContent("money", "crystal", GemSlots::price(slot)).payOrTell()) return false;
    addSlotGem(slot, kEmptySlot);
    cSingleton<cUserNotify>::GetInstance()->checkNotify();
    return true;
}

bool cArmyData::isNotifyUnlockGem() const {
    int slot = firstLockedGemSlot();
    return slot != -1 && player().isCrystalAvail(GemSlots::price(slot));
}

// Gems of saves from before the slots were sold go back to the bag.
void cArmyData::checkDataOldVersion() {
    cDataSet& gems = *cDataBase::getTable(db_user_gem);
    for (int slot = 0; slot < kGemSlots; ++slot) {
        std::string key = format("gem_%s_%d", _id, slot), gem = gems.getString(key);
        if (!isGem(gem)) continue;
        gems.updateString(key, "", false);
        cUserGem::addGem(gem, 1);
    }
}
