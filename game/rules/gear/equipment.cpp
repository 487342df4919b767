#include "game/rules/gear/equipment.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "game/core/data_csv.h"
#include "game/core/phrases.h"
#include "game/core/utils.h"
#include "game/rules/gear/gem.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/goods/unit_content.h"

static bool isKind(int kind) {
    return kind >= equip_weapon && kind <= equip_scroll;
}

cEquipment::cEquipment(int kind, const cSheetData* row) : row(row) {
    if (!row) return;
    this->kind = kind;
    index = row->rowIndex();
}

cEquipment::cEquipment(int kind, int position)
    : cEquipment(kind, isKind(kind) ? cDataCSV::getSheet(kind).getRow(position) : nullptr) {}

cEquipment::cEquipment(int kind, const std::string& key)
    : cEquipment(kind, isKind(kind) ? cDataCSV::getSheet(kind).find(key) : nullptr) {}

// Rewards name gear by its position, and gems by their id.
static cEquipment pieceOf(const cUnitContent& content) {
    int type = content.getType();
    if (type == content_gem) return {equip_rune, content.getId()};
    if (type < content_weapon || type > content_shoes) return {};
    return {type - content_weapon, cUtils::toInt(content.getId(), -1)};
}

cEquipment::cEquipment(const cUnitContent& content) : cEquipment(pieceOf(content)) {}

std::string cEquipment::getIdStr() const {
    return row ? row->toString("id") : "";
}

std::string cEquipment::getTypeString() const {
    constexpr std::array kWords{"weapon", "head", "body", "shoes", "gem", ""};
    return row ? kWords[size_t(kind)] : "";
}

std::string cEquipment::getName() const {
    if (!row) return "";
    return kind == equip_rune ? cGem(getIdStr()).getGemName() : translated(row->toString("name"));
}

int cEquipment::getRarity() const {
    return row ? row->toInt("rarity", 0) : 0;
}

int cEquipment::getStar() const {
    return row ? row->toInt("star", 0) : 0;
}

int cEquipment::getNum() const {
    return row ? cSingleton<cListEquipment>::GetInstance()->getCurNum(kind, index) : 0;
}

cUnitContent cEquipment::getUnitContent() const {
    if (!row) return {};
    std::string type = kind == equip_scroll ? "material" : getTypeString();
    std::string id = kind >= equip_rune ? getIdStr() : std::to_string(index);
    return cUnitContent(format("%s:%s:%d", type, id, getNum()));
}

// --- What it gives

const ulo::Json& cEquipment::getAttr(int level) const {
    return row ? row->getJson(format("attr_%d", level)) : ulo::Json::NOTHING;
}

float cEquipment::getAttrValue(std::string_view attr, int level) const {
    return getAttr(level).toFloat(attr);
}

const ulo::Json& cEquipment::getBonusSet() const {
    return row ? row->getJson("bonus_set") : ulo::Json::NOTHING;
}

float cEquipment::getBonusAttrValue(std::string_view attr, int count) const {
    const ulo::Json& bonuses = getBonusSet();
    float sum = 0;
    for (int i = 0; i < std::min(count, bonuses.size()); ++i) {
        if (bonuses.at(i).getKeyName() == attr) sum += bonuses.at(i).toFloat();
    }
    return sum;
}

bool cEquipment::isTypeAttrPer(std::string_view attr) {
    return attr == "miss_per" || attr == "move_spd_per" || attr == "armor_magic_per";
}
