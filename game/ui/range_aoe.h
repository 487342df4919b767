// The rectangle in which an attack, a spell or an aura reaches everybody. A value: its size is kept while it
// is placed here and there.
#pragma once

#include <string_view>

#include "engine/base/geometry.h"

class cRangeAOE {
public:
    enum Type { CENTERED, LEFT_OF, RIGHT_OF, CORNER };  // how it lies around the point where it is placed

    cRangeAOE() = default;
    explicit cRangeAOE(std::string_view size) { setSize(size); }

    // Half the width and height; these enable the area, and leave it where it is.
    void setSize(int w, int h);
    void setSize(Size size) { setSize(int(size.width), int(size.height)); }
    void setSize(std::string_view size);  // "w,h"; any other text changes nothing

    void setPos(Vec2 point) { setRange(point, radiusW, radiusH); }
    void setRange(Vec2 point, int w, int h);
    void setRange(Vec2 point, Size size) { setRange(point, int(size.width), int(size.height)); }

    bool containsPoint(Vec2 point) const { return rect.contains(point); }
    bool intersectsRect(const Rect& other) const { return rect.intersects(other); }
    Vec2 getPosOrigin() const { return rect.origin(); }
    Vec2 getDestination() const { return {rect.maxX(), rect.maxY()}; }
    Vec2 getRandomPos() const;  // whole numbers, drawn from Random

    bool getIsEnable() const { return isEnable; }
    void setIsEnable(bool enable) { isEnable = enable; }

    int type = CENTERED;
    int radiusW = 0, radiusH = 0;
    Rect rect;  // as placed last, on the battlefield

private:
    bool isEnable = false;
};
