#include "game/profile/training.h"
