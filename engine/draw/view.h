// How the design area of the game lies on the real screen.
#pragma once

#include "engine/base/geometry.h"

enum class FitPolicy { FixedHeight, FixedWidth };  // which side of the design size fills the screen

class View {
public:
    static void setFrameSize(Size pixels);
    static Size frameSize();
    static void setDesignSize(Size size, FitPolicy policy);
    static FitPolicy policy();

    // A scene is made for one shape of the picture and keeps it: in a window that changes, the picture has
    // dark edges until the next scene is made.
    static void fitInto(Size window);
    static void beginScene();

    static Size
    visibleSize();         // in design units, from (0, 0); as large as the design size, or larger on one side
    static float scale();  // pixels a design unit, the same on both axes
};
