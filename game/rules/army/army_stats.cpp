// The numbers that a unit fights with: its file's tables, raised by attributes, evolution, equipment and
// gems. All sums are of single precision, and ints are cut off where they are made, so that every screen and
// every battle comes to the same values.
#include <algorithm>
#include <cmath>

#include "engine/base/text.h"
#include "game/core/data_csv.h"
#include "game/core/utils.h"
#include "game/rules/army/army_data.h"
#include "game/rules/army/army_words.h"
#include "game/rules/gear/equipment.h"
#include "game/ui/range_aoe.h"

static float raised(float value, float percent) {
    return percent * value / 100 + value;
}

template <class T>
static float atLevel(const std::array<T, 5>& table, int level) {
    return float(table[size_t(std::clamp(level, 1, 5) - 1)]);
}

// --- What raises them

float cArmyData::getAttributeLevel(std::string_view attribute, int attributeLevel, int evolve) const {
    float increase = getIncrease(attribute);
    if (increase == 0) return 0;
    if (attributeLevel == -1) attributeLevel = getCurAttributeLevel(attribute);
    if (evolve == -1) evolve = getCurEvovle();
    return increase * float(attributeLevel + 10 * evolve);
}

float cArmyData::getEquipAttr(std::string_view attribute, int levelIndex, const cDataSet* equipment) const {
    float sum = 0;
    std::map<int, int> sets;  // pieces of the same id beyond the first, by id
    for (int slot = 0; slot < kEquipSlots; ++slot) {
        int id = getEquipId(slot, equipment);
        if (id == -1) continue;
        sum += cEquipment(slot, id).getAttrValue(attribute, levelIndex + 1);
        auto [set, isFirst] = sets.try_emplace(id, 0);
        if (!isFirst) ++set->second;
    }
    for (auto [id, bonuses] : sets) sum += cEquipment(sheet_swords, id).getBonusAttrValue(attribute, bonuses);
    return sum;
}

float cArmyData::gemValue(int slot, std::string_view type, std::string_view column,
                          const cDataSet* gems) const {
    std::string gem = getSlotGem(slot, gems);
    const cSheetData* row = isGem(gem) ? cDataCSV::getSheet(sheet_gems).find(gem) : nullptr;
    return row && row->toString("type") == type ? row->getJson("attr").toFloat(column) : 0;
}

float cArmyData::getGemType(std::string_view type, std::string_view column, const cDataSet* gems) const {
    float sum = 0;
    for (int slot = 0; slot < kGemSlots; ++slot) sum += gemValue(slot, type, column, gems);
    return sum;
}

float cArmyData::getGemTypeBest(std::string_view type, std::string_view column, const cDataSet* gems) const {
    float best = 0;
    for (int slot = 0; slot < kGemSlots; ++slot) best = std::max(best, gemValue(slot, type, column, gems));
    return best;
}

// --- The numbers

int cArmyData::getHealth(int level, int attributeLevel, int evolve, const cDataSet* equipment,
                         const cDataSet* gems) const {
    int health = int(raised(atLevel(_health, level), getAttributeLevel("health", attributeLevel, evolve)));
    health = int(getEquipAttr("health", level - 1, equipment) + float(health));
    return int(raised(float(health), getGemType("health_per", "percent", gems)));
}

int cArmyData::getDamageRange(int level, int attributeLevel, int evolve, const cDataSet* equipment,
                              const cDataSet* gems) const {
    float base =
        raised(atLevel(_damageRange, level), getAttributeLevel("damage_range", attributeLevel, evolve));
    return equippedDamage(int(base), level, equipment, gems);
}

int cArmyData::getDamageMelee(int level, int attributeLevel, int evolve, const cDataSet* equipment,
                              const cDataSet* gems) const {
    float base =
        raised(atLevel(_damageMelee, level), getAttributeLevel("damage_melee", attributeLevel, evolve));
    return equippedDamage(int(base), level, equipment, gems);
}

// Who has no such attack gets none from a sword.
int cArmyData::equippedDamage(int damage, int level, const cDataSet* equipment, const cDataSet* gems) const {
    if (damage < 1) return damage;
    damage = int(getEquipAttr("damage", level - 1, equipment) + float(damage));
    return damage + int(getGemType("damage", "percent", gems) * float(damage) / 100);
}

float cArmyData::getArmor(int level, int attributeLevel, int evolve, const cDataSet* equipment,
                          const cDataSet* gems) const {
    float armor = raised(atLevel(_armor, level), getAttributeLevel("armor", attributeLevel, evolve)) +
                  getEquipAttr("armor", level - 1, equipment);
    return raised(armor, getGemType("armor_per", "percent", gems));
}

float cArmyData::getArmorMagic(int level, int attributeLevel, int evolve, const cDataSet* equipment) const {
    float armor =
        raised(atLevel(_armorMagic, level), getAttributeLevel("armor_magic", attributeLevel, evolve)) +
        getEquipAttr("armor_magic", level - 1, equipment);
    return raised(armor, std::max(0.f, getEquipAttr("armor_magic_per", level - 1, equipment)));
}

// Numbers that aren't told the evolve count: a level that is given to them counts ten for each evolution.
static float growth(const cArmyData& army, const char* attribute, int levels) {
    return army.getAttributeLevel(attribute, levels, levels == -1 ? -1 : 0);
}

float cArmyData::getSpeed(int level, int attributeLevel, const cDataSet* equipment,
                          const cDataSet* gems) const {
    float speed = raised(atLevel(_speed, level), growth(*this, "speed_move", attributeLevel)) +
                  getEquipAttr("speed_move", level - 1, equipment) / kSpeedUnit;
    return raised(speed, getGemType("move_spd_per", "percent", gems) +
                             getEquipAttr("move_spd_per", level - 1, equipment));
}

float cArmyData::getAttkSpeed(int level, int attributeLevel, const cDataSet* equipment,
                              const cDataSet* gems) const {
    return growth(*this, "speed_attack", attributeLevel) +
           getEquipAttr("speed_attack", level - 1, equipment) + atLevel(_speedAttack, level) +
           getGemType("atk_spd", "value", gems);
}

bool cArmyData::isMaxAtkSpd(int level) const {
    float speed = getAttkSpeed(level);
    return speed > 0 && 200 / speed <= _attkSpeedLimit;
}

int cArmyData::getHealthMagic(int level, int attributeLevel) const {
    return int(raised(atLevel(_hpMagic, level), growth(*this, "hp_magic", attributeLevel)));
}

float cArmyData::getHealthMagicRecover(int level, int attributeLevel) const {
    return growth(*this, "hp_magic_recover", attributeLevel) + atLevel(_hpMagicRecover, level);
}

int cArmyData::getRangeAttack(int level, int attributeLevel, const cDataSet* gems) const {
    int range = int(growth(*this, "range_attack", attributeLevel) + atLevel(_rangeAttack, level));
    return range < 1 ? range : int(getGemType("range", "value", gems) + float(range));
}

cRangeAOE cArmyData::getRangeAOE(int attributeLevel) const {
    cRangeAOE area;
    auto sides = cUtils::split(_attack->toString("radius_aoe"), ",");
    if (sides.size() != 2) return area;
    float percent = growth(*this, "range_aoe", attributeLevel);
    auto grown = [percent](const std::string& side) {
        return int(raised(float(cUtils::toNumber(side)), percent));
    };
    area.setSize(grown(sides[0]), grown(sides[1]));
    return area;
}

float cArmyData::getRadiusAOE(int attributeLevel) const {
    cRangeAOE area = getRangeAOE(attributeLevel);
    return area.getIsEnable() ? float(std::hypot(area.radiusW, area.radiusH)) : 0;
}

int cArmyData::getMissRatio(const cDataSet* equipment, const cDataSet* gems) const {
    int fromGems = int(getGemType("miss_per", "percent", gems));
    return _missRatio + std::min(50, int(getEquipAttr("miss_per", 0, equipment) + float(fromGems)));
}

int cArmyData::getLifeSteal(const cDataSet* gems) const {
    return int(getGemType("life_steal", "percent", gems));
}

int cArmyData::getCriticalPercent(const cDataSet* gems) const {
    return int(getGemType("critical", "value", gems) + float(_critPercent));
}

int cArmyData::getManaPrice(int level) const {
    return int(atLevel(_mana, level));
}

// --- As screens show them

float cArmyData::getAttributeValue(std::string_view attribute, int level, int attributeLevel,
                                   int evolve) const {
    if (attribute == "health") return float(getHealth(level, attributeLevel, evolve));
    if (attribute == "damage_range") return float(getDamageRange(level, attributeLevel, evolve));
    if (attribute == "damage_melee") return float(getDamageMelee(level, attributeLevel, evolve));
    if (attribute == "armor") return getArmor(level, attributeLevel, evolve);
    if (attribute == "armor_magic") return getArmorMagic(level, attributeLevel, evolve);
    if (attribute == "mana") return float(getManaPrice(level));

    int levels = attributeLevel == -1 ? -1 : attributeLevel + 10 * getCurEvovle();
    if (attribute == "speed_move") return getSpeed(level, levels) * kSpeedUnit;
    if (attribute == "speed_attack") return getAttkSpeed(level, levels);
    if (attribute == "range_attack") return float(getRangeAttack(level, levels));
    if (attribute == "range_aoe") return getRadiusAOE(levels);
    if (attribute == "hp_magic") return float(getHealthMagic(level, levels));
    if (attribute == "hp_magic_recover") return getHealthMagicRecover(level, levels);
    return 0;
}

std::string cArmyData::getAttribute(std::string_view attribute, int level) const {
    if (attribute == "type") return _classIndex == 1 ? "Melee" : "Range";
    return std::to_string(int(getAttributeValue(attribute, level, -1, -1)));
}

std::string cArmyData::getNextAttribute(std::string_view attribute, int level) const {
    if (attribute == "type") return "";
    return format("%.1f", getAttributeValue(attribute, level, getCurAttributeLevel(attribute) + 1, -1));
}

int cArmyData::getMyPower(float extra) const {
    int gear = 0;
    for (int slot = 0; slot < kEquipSlots; ++slot) gear += std::max(0, getEquipId(slot));
    for (int slot = 0; slot < kGemSlots; ++slot) gear += isGem(getSlotGem(slot));
    return std::max(1, gear) * int(float(getCurLevel() / 10) + extra);
}
