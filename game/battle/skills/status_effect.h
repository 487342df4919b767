// The looped picture of a status on its unit, as large as that, and hidden until the status comes.
#pragma once

#include "game/ui/node_action.h"

class cHero;

cNodeAction* addStatusEffect(cHero* unit, const std::string& layout, float scale = 0.5f);
cNodeAction* addHeadEffect(cHero* unit, const std::string& layout);  // above its health bar
