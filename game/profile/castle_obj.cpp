#include "game/profile/castle_obj.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"

static constexpr const char* kLevel = "LevelCastle";

static cDataSet& saved() {
    return *cDataBase::getTable(db_castle);
}

static const ulo::Json& table() {
    return cDataJson::getJson(json_castle);
}

static std::string slotKey(int slot) {
    return format("SLOT_ARMY_%d", slot);
}

cCastleObj::cCastleObj()
    : _health(table().toString("health")),
      _armor(table().toString("armor")),
      _armorMagic(table().toString("armor_magic")) {
    if (saved().getInt("version_castle") != 0) return;
    for (int slot = 0; slot < kSlots; ++slot) saved().updateString(slotKey(slot), "", false);
    saved().setInt("version_castle", 1);
}

int cCastleObj::getCurLevel() const {
    return saved().getInt(kLevel);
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

// --- Slots

int cCastleObj::getLevelRequire(int slot) const {
    return slot < kSlots ? table().at("level_castle_require").at(slot).toInt() : 0;
}

int cCastleObj::getSlotUnlock() const {
    int open = 0;
    for (int slot = 0; slot < kSlots; ++slot) open += getCurLevel() + 1 >= getLevelRequire(slot);
    return open;
}

std::string cCastleObj::getArmySel(int slot) const {
    return saved().getString(slotKey(slot));
}

void cCastleObj::setArmy(int slot, const std::string& armyId) {
    saved().updateString(slotKey(slot), armyId);
    sendEvent("NotifyListener", "CastleNotify");
}
