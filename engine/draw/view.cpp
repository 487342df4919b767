#include "engine/draw/view.h"

namespace {
Size s_frame{800, 480}, s_design{800, 480};
FitPolicy s_policy = FitPolicy::FixedHeight;
}

void View::setFrameSize(Size pixels) {
    s_frame = pixels;
}
Size View::frameSize() {
    return s_frame;
}

void View::setDesignSize(Size size, FitPolicy policy) {
    s_design = size;
    s_policy = policy;
}
Size View::designSize() {
    return s_design;
}
FitPolicy View::policy() {
    return s_policy;
}

float View::scale() {
    return s_policy == FitPolicy::FixedHeight ? s_frame.height / s_design.height
                                              : s_frame.width / s_design.width;
}

Size View::visibleSize() {  // the fixed side comes out exactly, whatever the division rounds
    return s_policy == FitPolicy::FixedHeight ? Size{s_frame.width / scale(), s_design.height}
                                              : Size{s_design.width, s_frame.height / scale()};
}
