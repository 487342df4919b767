// How far the objective of a quest battle has been met.
#pragma once

#include "engine/base/object.h"

class cQuestProgress : public Object {};
