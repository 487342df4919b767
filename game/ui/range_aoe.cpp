#include "game/ui/range_aoe.h"

#include "game/core/random.h"
#include "game/core/utils.h"

void cRangeAOE::setSize(int w, int h) {
    radiusW = w;
    radiusH = h;
    isEnable = true;
}

void cRangeAOE::setSize(std::string_view size) {
    auto parts = cUtils::cut(size, ",");
    if (parts.size() == 2) setSize(cUtils::toInt(parts[0], -1), cUtils::toInt(parts[1], -1));
}

static Vec2 cornerOf(int type, Vec2 point, int w, int h) {
    switch (type) {
        case cRangeAOE::CENTERED:
            return point - Vec2{float(w), float(h)};
        case cRangeAOE::LEFT_OF:
            return point - Vec2{float(2 * w), float(h / 2)};
        case cRangeAOE::RIGHT_OF:
            return point - Vec2{0, float(h / 2)};
        default:
            return point;
    }
}

void cRangeAOE::setRange(Vec2 point, int w, int h) {
    setSize(w, h);
    rect = Rect(cornerOf(type, point, w, h), {float(2 * w), float(2 * h)});
}

Vec2 cRangeAOE::getRandomPos() const {
    if (rect.width == 0) return rect.origin();
    int x = Random::between(int(rect.x), int(rect.maxX()));
    int y = Random::between(int(rect.y), int(rect.maxY()));
    return {float(x), float(y)};
}
