#include "game/rules/army/attack_type.h"

void cAttackType::loadData(const ulo::Json& attack) {
    if (attack.exists()) aim = attack.toString("aim_type");
}
