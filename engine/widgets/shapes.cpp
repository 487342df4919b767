#include "engine/widgets/shapes.h"

#include <numbers>

#include "engine/draw/view.h"

// --- DrawNode

void DrawNode::line(Vec2 from, Vec2 to, Color color, float width) {
    Vec2 along = (to - from).normalized() * (width / 2);
    Vec2 aside{-along.y, along.x};
    from -= along;  // so that the corners of outlines close
    to += along;
    addQuad({from - aside, to - aside, to + aside, from + aside}, color);
}

void DrawNode::rect(const Rect& r, Color color, float width) {
    polygon({{r.x, r.y}, {r.maxX(), r.y}, {r.maxX(), r.maxY()}, {r.x, r.maxY()}}, color, width);
}

void DrawNode::polygon(const std::vector<Vec2>& points, Color color, float width, bool closed) {
    for (size_t i = 1; i < points.size(); ++i) line(points[i - 1], points[i], color, width);
    if (closed && points.size() > 2) line(points.back(), points.front(), color, width);
}

static std::vector<Vec2> around(Vec2 center, float radius) {
    constexpr int kSides = 60;
    std::vector<Vec2> points;
    for (int i = 0; i < kSides; ++i) {
        float angle = 2 * std::numbers::pi_v<float> * float(i) / kSides;
        points.push_back(center + Vec2{std::cos(angle), std::sin(angle)} * radius);
    }
    return points;
}

void DrawNode::circle(Vec2 center, float radius, Color color, float width) {
    polygon(around(center, radius), color, width);
}

void DrawNode::fillCircle(Vec2 center, float radius, Color color) {
    auto points = around(center, radius);
    Vec2 before = points.back();
    for (Vec2 point : points) {
        _corners.insert(_corners.end(), {{center, {}, color}, {before, {}, color}, {point, {}, color}});
        before = point;
    }
}

void DrawNode::addQuad(const Vec2 (&corners)[4], Color color) {
    for (int i : {0, 1, 2, 0, 2, 3}) _corners.push_back({corners[i], {}, color});
}

void DrawNode::draw(Canvas& canvas) {
    canvas.triangles(nullptr, _corners);
}

Ref<Node> DrawNode::newOfSameKind() const {
    return makeRef<DrawNode>();
}

void DrawNode::copyFrom(const Node& other) {
    Node::copyFrom(other);
    _corners = static_cast<const DrawNode&>(other)._corners;
}

// --- ColorLayer

ColorLayer::ColorLayer(Color color) {
    setSize(View::visibleSize());
    setColor(color);
    setOpacity(color.a);
}

void ColorLayer::draw(Canvas& canvas) {
    canvas.fill({{}, size()}, {});
}

Ref<Node> ColorLayer::newOfSameKind() const {
    return makeRef<ColorLayer>();
}

// --- ClipNode

void ClipNode::visit(Canvas& canvas) {
    if (!isVisible()) return;
    constexpr float kSolid = 0.5f;
    canvas.beginStencil(_inverted, kSolid);
    if (_stencil) {
        canvas.enter(transform(), {});
        _stencil->visit(canvas);
        canvas.leave();
    }
    canvas.useStencil();
    Node::visit(canvas);
    canvas.endStencil();
}

Ref<Node> ClipNode::newOfSameKind() const {
    return makeRef<ClipNode>();
}

void ClipNode::copyFrom(const Node& other) {
    Node::copyFrom(other);
    auto& clip = static_cast<const ClipNode&>(other);
    _stencil = clip._stencil ? clip._stencil->copy() : nullptr;
    _inverted = clip._inverted;
}
