#include "game/ui/spare/pan_zoom_layer.h"

#include <algorithm>

#include "engine/draw/view.h"

PanZoomLayer::PanZoomLayer() {
    setSize(View::visibleSize());
    auto* listener = make<MultiTouchListener>();
    listener->began = [this](auto touches) { onTouchesBegan(touches); };
    listener->moved = [this](auto touches) { onTouchesMoved(touches); };
    listener->ended = listener->cancelled = [this](auto touches) { onTouchesEnded(touches); };
    addTouchListener(listener);
}

void PanZoomLayer::onExit() {
    _touches.clear();
}

// --- Bounds

void PanZoomLayer::SetPanBoundsRect(const Rect& rect) {
    Size screen = View::visibleSize();
    _panBounds = rect;
    _minScale = std::max(rect.width / screen.width, rect.height / screen.height);
}

void PanZoomLayer::setPosition(Vec2 position) {
    Node::setPosition(position);
    if (_panBounds == Rect{}) return;
    float s = scale();
    Rect view(position / s, size() / s);
    float left = _panBounds.x + view.width, right = _panBounds.maxX() + view.width;
    float bottom = _panBounds.y + view.height, top = _panBounds.maxY() + view.height;
    if (view.x < left) setX(left * s);
    if (view.maxX() > right) setX(right * s - size().width);
    if (view.maxY() > top) setY(top * s - size().height);
    if (view.y < bottom) setY(bottom * s);
}

void PanZoomLayer::setScale(float scale) {
    Node::setScale(std::min(std::max(scale, _minScale), _maxScale));
    setPosition(position());
}

// --- Fingers

void PanZoomLayer::onTouchesBegan(std::span<const Touch> touches) {
    if (!_holding) _touches.insert(_touches.end(), touches.begin(), touches.end());
}

void PanZoomLayer::onTouchesEnded(std::span<const Touch> touches) {
    for (auto& ended : touches) std::erase_if(_touches, [&](auto& touch) { return touch.id == ended.id; });
}

void PanZoomLayer::onTouchesMoved(std::span<const Touch> touches) {
    if (_holding) return;
    for (auto& held : _touches) {
        held.previous = held.now;
        for (auto& moved : touches)
            if (moved.id == held.id) held = moved;
    }
    if (_touches.size() == 1) return setPosition(position() + _touches[0].now - _touches[0].previous);
    if (_touches.size() > 1 && !_pinchLock) pinch(_touches[0], _touches[1]);
}

void PanZoomLayer::pinch(const Touch& first, const Touch& second) {
    Vec2 middle = (first.now + second.now) / 2, middleBefore = (first.previous + second.previous) / 2;
    float way = first.previous.distanceTo(second.previous);
    if (way == 0) return;
    Vec2 held = toNodeFromAnchor(middleBefore);  // stays under the fingers
    float before = scale();
    setScale(before * first.now.distanceTo(second.now) / way);
    setPosition(position() - held * (scale() - before));
    setPosition(position() + middle - middleBefore);
}
