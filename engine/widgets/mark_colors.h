// How texts draw the colours of their marks: as they stand, or in shades that a game finds easier to read.
#pragma once

#include "engine/base/geometry.h"

using MarkShade = Color (*)(Color mark, bool isOutlined);
void setMarkShade(MarkShade shade);
