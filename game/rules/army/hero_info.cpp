#include "game/rules/army/hero_info.h"

#include "game/rules/army/data_balance.h"

cHeroInfo::cHeroInfo(const std::string& id, int team, int star) : star(star), team(team) {
    setHeroID(id);
}

void cHeroInfo::setHeroID(const std::string& newId) {
    id = newId;
    if (id == "-1") return;
    const cArmyData* army = armies().getArmy(id);
    if (army) isEnemy = army->getIsOrc();
}
