// When the login gift of the next day can be had.
#pragma once

#include "game/core/wait.h"

Wait nextDailyGift();
