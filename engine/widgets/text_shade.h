// How texts draw the colours that they are given: as they stand, or in shades that a game finds easier to
// read.
#pragma once

#include "engine/base/geometry.h"

using TextShade = Color (*)(Color given, bool isOutlined);
void setTextShade(TextShade shade);
