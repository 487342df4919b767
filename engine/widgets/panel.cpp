#include "engine/widgets/panel.h"

bool Panel::letsTouchThrough(Vec2 world) const {
    return !_clipping || Rect({}, size()).contains(toNode(world));
}

void Panel::draw(Canvas& canvas) {
    if (_background.a) canvas.fill({{}, size()}, _background);
    ImageView::draw(canvas);
}

void Panel::visit(Canvas& canvas) {
    if (!_clipping || !isVisible()) return ImageView::visit(canvas);
    canvas.enter(transform(), {});
    canvas.beginClip({{}, size()});
    canvas.leave();
    ImageView::visit(canvas);
    canvas.endClip();
}

Ref<Node> Panel::newOfSameKind() const {
    return makeRef<Panel>();
}

void Panel::copyFrom(const Node& other) {
    ImageView::copyFrom(other);
    _background = static_cast<const Panel&>(other)._background;
    _clipping = static_cast<const Panel&>(other)._clipping;
}
