// Where pixels may show: nested rectangles, and shapes drawn into the stencil buffer. For Canvas alone, which
// sends out what it has before each change.
#pragma once

#include <vector>

#include "engine/base/geometry.h"

class Clips {
public:
    void reset(const Rect& frame, float pixelsPerUnit);

    void pushArea(const Rect& area);  // in the world
    void popArea();
    const Rect& area() const { return _areas.back(); }  // nothing shows outside

    void pushShape(bool inverted);  // what is drawn now is the shape
    void useShape();                // what is drawn now shows inside it
    void popShape();
    bool isDrawingShape() const;

private:
    struct Shape {
        unsigned bit;  // its own in the stencil buffer; 0 when there is none left
        bool inverted, drawing;
    };
    void applyArea() const;
    void applyShapes() const;

    std::vector<Rect> _areas{{}};
    std::vector<Shape> _shapes;
    float _scale = 1;
};
