#include "engine/widgets/bars.h"

#include <algorithm>
#include <numbers>

static float cutPercent(float percent) {  // 0 for parts of nothing, too
    return percent > 0 ? std::min(percent, 100.f) : 0;
}

void LoadingBar::setPercent(float percent) {
    _percent = cutPercent(percent);
}

void LoadingBar::draw(Canvas& canvas) {
    if (!shown() || _percent == 0) return;
    float part = _percent / 100, from = _fromRight ? 1 - part : 0;
    if (!isBright()) canvas.setGrey(true);
    Rect area(size().width * from, 0, size().width * part, size().height);
    if (_sliced) return canvas.picture(*shown(), area, slice());
    Size whole = shown()->size;
    canvas.part(*shown(), {whole.width * from, 0, whole.width * part, whole.height}, area);
}

Ref<Node> LoadingBar::newOfSameKind() const {
    return makeRef<LoadingBar>();
}

void LoadingBar::copyFrom(const Node& other) {
    ImageView::copyFrom(other);
    auto& bar = static_cast<const LoadingBar&>(other);
    _percent = bar._percent;
    _fromRight = bar._fromRight;
    _sliced = bar._sliced;
}

void RadialProgress::setPercent(float percent) {
    _percent = cutPercent(percent);
}

void RadialProgress::draw(Canvas& canvas) {
    const Picture* picture = shown();
    if (!picture || !picture->texture || _percent == 0) return;
    const Rect& content = picture->content;
    Vec2 center{picture->size.width / 2, picture->size.height / 2};
    float side = _reverse ? -1 : 1, end = 2 * std::numbers::pi_v<float> * _percent / 100;

    // The pie's rim turns at the corners of the picture.
    std::vector<float> angles{0, end};
    for (float x : {content.x, content.maxX()})
        for (float y : {content.y, content.maxY()}) {
            float angle = std::atan2(side * (x - center.x), y - center.y);
            if (angle < 0) angle += 2 * std::numbers::pi_v<float>;
            if (angle < end) angles.push_back(angle);
        }
    std::sort(angles.begin(), angles.end());

    auto corner = [&](Vec2 point) {
        Vec2 place{point.x * size().width / picture->size.width,
                   point.y * size().height / picture->size.height};
        return Vertex{place, picture->inTexture(point), {}};
    };
    auto onRim = [&](float angle) {
        Vec2 way{side * std::sin(angle), std::cos(angle)};
        float x = way.x > 0 ? content.maxX() - center.x : content.x - center.x;
        float y = way.y > 0 ? content.maxY() - center.y : content.y - center.y;
        float reach = std::min(std::abs(x / way.x), std::abs(y / way.y));
        return corner(center + way * reach);
    };
    std::vector<Vertex> corners;
    for (size_t i = 1; i < angles.size(); ++i)
        corners.insert(corners.end(), {corner(center), onRim(angles[i - 1]), onRim(angles[i])});
    canvas.triangles(picture->texture, corners);
}

Ref<Node> RadialProgress::newOfSameKind() const {
    return makeRef<RadialProgress>();
}

void RadialProgress::copyFrom(const Node& other) {
    Sprite::copyFrom(other);
    _percent = static_cast<const RadialProgress&>(other)._percent;
    _reverse = static_cast<const RadialProgress&>(other)._reverse;
}
