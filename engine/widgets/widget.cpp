#include "engine/widgets/widget.h"

Widget::Widget() {
    setAnchor({0.5f, 0.5f});
}

void Widget::click() {
    if (auto callback = _click) callback();  // it may replace itself, or remove this widget
}

void Widget::setEnabled(bool enabled) {
    _enabled = enabled;
}
void Widget::setBright(bool bright) {
    _bright = bright;
}

bool Widget::isHit(Vec2 world) const {
    Vec2 point = toNode(world);
    Affine map = worldTransform();
    if (map.a * map.d - map.b * map.c == 0) return false;  // squeezed to nothing
    return touchZone().contains(point);
}

Rect Widget::touchZone() const {
    return {_zoneMore.origin(), size() + _zoneMore.size()};
}

void Widget::feel(const Touch& touch) {
    Ref<Widget> alive(this);
    bool isSilent = !isRunning();  // it left under the finger, and whom it speaks to may be gone
    Touch felt = touch;
    bool wasPressed = _pressed;
    _pressed = touch.phase == TouchPhase::Began || (touch.phase == TouchPhase::Moved && isHit(touch.now));
    if (touch.phase == TouchPhase::Ended && !isHit(touch.now)) felt.phase = TouchPhase::Cancelled;
    if (_pressed != wasPressed) onPressedChanged();
    if (isSilent) return;
    onFinger(felt);
    if (felt.phase == TouchPhase::Ended && _enabled && takesClick()) click();
    if (auto callback = _touch) callback(felt);
}

void Widget::onFinger(const Touch&) {}

Ref<Node> Widget::newOfSameKind() const {
    return makeRef<Widget>();
}

void Widget::copyFrom(const Node& other) {
    Node::copyFrom(other);
    auto& widget = static_cast<const Widget&>(other);
    _zoneMore = widget._zoneMore;
    _enabled = widget._enabled;
    _touchable = widget._touchable;
    _swallowing = widget._swallowing;
    _bright = widget._bright;
    _inSeries = widget._inSeries;
    _costly = widget._costly;
}
