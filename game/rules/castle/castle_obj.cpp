#include "game/rules/castle/castle_obj.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/army/saved_level.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_level.h"
#include "game/ui/messages.h"

static constexpr const char* kLevel = "LevelCastle";
static constexpr const char* kSlotsBought = "SLOT_UNLOCK";

static cDataSet& saved() {
    return *cDataBase::getTable(db_castle);
}

static const ulo::Json& table() {
    return cDataJson::getJson(json_castle);
}

static std::string slotKey(int slot) {
    return format("SLOT_ARMY_%d", slot);
}

// "wood:5|stone:2"
static cListUnitContent materials(const std::string& text) {
    cListUnitContent list;
    if (text.empty()) return list;
    for (std::string_view material : cUtils::cut(text, "|"))
        list._list.emplace_back("castle_material:" + std::string(material));
    return list;
}

cCastleObj::cCastleObj()
    : _health(table().toString("health")),
      _armor(table().toString("armor")),
      _armorMagic(table().toString("armor_magic")) {
    for (const ulo::Json& upgrade : table().at("materials_need"))
        _materialsNeed.push_back(materials(upgrade.toString()));
    for (const ulo::Json& exp : table().at("exp_acquire")) _expAcquire.push_back(exp.toInt());
}

cCastleObj::~cCastleObj() = default;

void cCastleObj::onFirstUse() {
    if (saved().getInt("version_castle") != 0) return;
    for (int slot = 0; slot < kSlots; ++slot) saved().updateString(slotKey(slot), "", false);
    saved().setInt("version_castle", 1);
}

int cCastleObj::getCurLevel() const {
    return savedLevel(saved(), kLevel, kHighestLevel);
}

int cCastleObj::valueAt(const cExpoValue& formula, int level) const {
    return int(formula.getValue(level == -1 ? getCurLevel() : level));
}

int cCastleObj::getMaterialNum(const std::string& id) const {
    return saved().getInt(id);
}

void cCastleObj::increaseMaterial(const std::string& id, int64_t count) {
    saved().updateIncreaseInt(id, count);
}

// --- Upgrades

const cListUnitContent* cCastleObj::getMaterialRequire(int level) const {
    return level >= 0 && level < int(_materialsNeed.size()) ? &_materialsNeed[size_t(level)] : nullptr;
}

int cCastleObj::getNumMaterial() const {
    auto* materials = getMaterialRequire(getCurLevel());
    return materials ? int(materials->_list.size()) : 0;
}

int cCastleObj::getNumMaterialRequire(int level, const std::string& id) const {
    int amount = 0;
    if (auto* materials = getMaterialRequire(level)) {
        for (const cUnitContent& material : materials->_list)
            if (material.getId() == id) amount += material._amount;
    }
    return amount;
}

bool cCastleObj::isMaterialNeed() const {
    auto* materials = getMaterialRequire(getCurLevel());
    return materials && materials->isCanBuy();
}

void cCastleObj::upgradeLevel() {
    int level = getCurLevel();
    auto* materials = getMaterialRequire(level);
    if (!materials) return;
    if (!materials->buyCost())
        return cGameUtils::showRefusal(cText::getText(text_main, "txt_not_enough_material"));
    saved().setInt(kLevel, level + 1);
    if (level < int(_expAcquire.size()))
        cSingleton<cUserLevel>::GetInstance()->addExp(_expAcquire[size_t(level)]);
    placeOnWall(armies().checkUnlockArmy(true));
    sendEvent(event_notify, notify_castle);
}

void cCastleObj::placeOnWall(const std::string& newArmy) {
    if (newArmy.empty()) return;
    for (int slot = 0; slot < getSlotUnlock(); ++slot)
        if (getArmySel(slot).empty()) return setArmy(slot, newArmy);
}

// --- Slots

int cCastleObj::getLevelRequire(int slot) const {
    return slot < kSlots ? table().at("level_castle_require").at(slot).toInt() : 0;
}

int cCastleObj::getSlotUnlock() const {
    int open = saved().getInt(kSlotsBought);
    for (int slot = 0; slot < kSlots; ++slot) open += getCurLevel() + 1 >= getLevelRequire(slot);
    return std::min(open, kSlots);
}

// One that the game no longer has leaves its place free.
std::string cCastleObj::getArmySel(int slot) const {
    std::string id = saved().getString(slotKey(slot));
    return armies().getArmy(id) ? id : "";
}

void cCastleObj::setArmy(int slot, const std::string& armyId) {
    saved().updateString(slotKey(slot), armyId);
    sendEvent(event_notify, notify_castle);
}

int cCastleObj::getDiamonUnlock() const {
    int open = getSlotUnlock();
    return open < kSlots ? table().at("diamond_unlock").at(open).toInt() : 0;
}

bool cCastleObj::unlockSlot() {
    if (getSlotUnlock() >= kSlots) return false;
    if (!cUnitContent("money", "diamond", getDiamonUnlock()).payOrTell()) return false;
    saved().updateIncreaseInt(kSlotsBought, 1);
    return true;
}
