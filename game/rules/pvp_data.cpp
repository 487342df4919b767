#include "game/rules/pvp_data.h"

#include "engine/base/text.h"

int cPvPData::getLevelAttribute(const std::string& armyId, std::string_view attribute) const {
    return armySet ? armySet->getInt(format("%s_%s", armyId, attribute)) : 0;
}

int cPvPData::getEvovle(const std::string& armyId) const {
    return armySet ? armySet->getInt("evovle_" + armyId) : 0;
}

int cPvPData::getLevelSkill(const std::string& skill) const {
    return talentSet ? talentSet->getInt(skill) : 0;
}
