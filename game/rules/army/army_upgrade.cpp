#include "game/rules/army/army_upgrade.h"

#include <algorithm>

#include "game/core/data_json.h"

template <size_t N>
static void readList(const ulo::Json& from, std::array<int, N>& to) {
    for (size_t i = 0; i < N; ++i) to[i] = from.at(int(i)).toInt();
}

template <size_t N>
static int entryFrom1(const std::array<int, N>& list, int number) {
    return list[size_t(std::clamp(number, 1, int(N)) - 1)];
}

cArmyUpgrade::cArmyUpgrade() : _skillsUpgrade(cDataJson::getJson(json_game_init).at("skills_upgrade")) {
    const ulo::Json& table = cDataJson::getJson(json_game_init);
    const ulo::Json& exp = table.at("army_exp_upgrade");
    const ulo::Json& evolve = table.at("army_evovle_require");
    _goldResetAttr.setValue(table.toString("gold_reset_attr"));
    _expRequire.setValue(exp.toString("exp_require"));
    readList(exp.at("exp_upgrade_gains"), _expUpgradeGains);
    readList(exp.at("exp_build_gains"), _expBuildGains);
    readList(evolve.at("card_requires"), _cardEvolveRequire);
    readList(evolve.at("gold_requires"), _goldEvolveRequire);
    readList(evolve.at("level_requires"), _levelEvolveRequire);
}

int cArmyUpgrade::getExpRequire(int level) const {
    return int(_expRequire.getValue(level));
}

int cArmyUpgrade::getPriceReset(int level) const {
    return int(_goldResetAttr.getValue(level));
}

int cArmyUpgrade::getExpUpgrade(int star) const {
    return entryFrom1(_expUpgradeGains, star);
}

int cArmyUpgrade::getExpBuild(int star) const {
    return entryFrom1(_expBuildGains, star);
}

int cArmyUpgrade::getMaxLevel(int rarity) const {
    return _skillsUpgrade.at(rarity).size() - 1;
}

int cArmyUpgrade::skillValue(int rarity, int level, const char* key) const {
    return _skillsUpgrade.at(rarity).at(level).toInt(key);
}

int cArmyUpgrade::getExpSkillAcquire(int rarity, int level) const {
    return skillValue(rarity, level, "exp");
}

int cArmyUpgrade::getGoldSkillRequire(int rarity, int level) const {
    return skillValue(rarity, level, "gold");
}

int cArmyUpgrade::getCardSkillRequire(int rarity, int level) const {
    return skillValue(rarity, level, "card");
}

int cArmyUpgrade::getCardEvovleRequire(int step) const {
    return entryFrom1(_cardEvolveRequire, step);
}

int cArmyUpgrade::getGoldEvovleRequire(int step) const {
    return entryFrom1(_goldEvolveRequire, step);
}

int cArmyUpgrade::getLevelEvovleRequire(int step) const {
    return entryFrom1(_levelEvolveRequire, step);
}
