// The Java side of a phone.
#pragma once

#include "engine/services/bridge.h"

// Null until a Java machine has loaded the library.
Bridge* javaBridge();
