#include "game/battle/view/map_loader.h"

#include "game/battle/view/enemy_spawn.h"

cMapLoader::cMapLoader() = default;
cMapLoader::~cMapLoader() = default;
