#include "engine/draw/view.h"

#include <algorithm>
#include <cmath>

namespace {
Size s_frame{800, 480}, s_design{800, 480};
Size s_shape = s_frame, s_window = s_frame;  // the picture as it was when its scene was made; the room for it
FitPolicy s_policy = FitPolicy::FixedHeight;
}

void View::setFrameSize(Size pixels) {
    s_frame = s_shape = s_window = pixels;
}
Size View::frameSize() {
    return s_frame;
}

void View::setDesignSize(Size size, FitPolicy policy) {
    s_design = size;
    s_policy = policy;
}
FitPolicy View::policy() {
    return s_policy;
}

void View::fitInto(Size window) {
    s_window = window;
    float scale = std::min(window.width / s_shape.width, window.height / s_shape.height);
    s_frame = {std::round(s_shape.width * scale), std::round(s_shape.height * scale)};
}

void View::beginScene() {
    if (s_window == s_shape) return;
    setFrameSize(s_window);
    bool isWide = s_frame.width * s_design.height > s_design.width * s_frame.height;
    s_policy = isWide ? FitPolicy::FixedHeight : FitPolicy::FixedWidth;  // all of the design is in sight
}

float View::scale() {
    return s_policy == FitPolicy::FixedHeight ? s_frame.height / s_design.height
                                              : s_frame.width / s_design.width;
}

Size View::visibleSize() {  // the fixed side comes out exactly, whatever the division rounds
    return s_policy == FitPolicy::FixedHeight ? Size{s_frame.width / scale(), s_design.height}
                                              : Size{s_design.width, s_frame.height / scale()};
}
