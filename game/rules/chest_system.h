// Turns chests into rewards.
#pragma once

#include "game/core/singleton.h"

class cChestSystem {};
