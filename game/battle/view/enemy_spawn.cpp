#include "game/battle/view/enemy_spawn.h"

// TODO: these are still empty.
void cEnemySpawn::onUpdate(float) {}
void cEnemySpawn::loadMapRules() {}
void cEnemySpawn::addGroupWave() {}
