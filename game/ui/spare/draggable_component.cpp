#include "game/ui/spare/draggable_component.h"

#include <algorithm>

void cDraggableComponent::onAdd() {
    auto self = Weak(this);
    auto ended = [self](const Touch& touch) {
        if (self) self->onTouchEnded(touch);
    };
    _listener->swallow = true;
    _listener->began = [self](const Touch& touch) { return self && self->onTouchBegan(touch); };
    _listener->moved = [self](const Touch& touch) {
        if (self) self->onTouchMoved(touch);
    };
    _listener->ended = _listener->cancelled = ended;
    owner()->addTouchListener(_listener);
}

void cDraggableComponent::call(const Callback& callback) {
    if (Callback running = callback) running(owner());
}

bool cDraggableComponent::isTouchInNode(const Touch& touch) const {
    return _touchArea.value_or(Rect({}, owner()->size())).contains(owner()->toNode(touch.now));
}

bool cDraggableComponent::onTouchBegan(const Touch& touch) {
    _offset = {};
    if (!isTouchInNode(touch)) return false;
    _offset = owner()->toWorld({}) - touch.now;
    call(_begin);
    return true;
}

void cDraggableComponent::onTouchMoved(const Touch& touch) {
    if (!_enabled || !isDragging()) return;
    _moved = true;
    moveTo(touch.now);
    call(_move);
}

void cDraggableComponent::onTouchEnded(const Touch& touch) {
    if (!owner()->isVisible()) return;
    if (_enabled) {
        if (!isDragging()) return;
        moveTo(touch.now);
        owner()->stopAllActions();
    }
    if (!std::exchange(_moved, false)) call(_click);
    call(_release);
}

static void limit(float& value, float least, float most) {
    value = std::max(std::min(value, most), least);
}

void cDraggableComponent::moveTo(Vec2 finger) {
    Vec2 goal = finger + _offset;
    if (_sizeLimit.width != 0) limit(goal.x, -_sizeLimit.width, _sizeLimit.width);
    if (_sizeLimit.height != 0) limit(goal.y, -_sizeLimit.height, _sizeLimit.height);
    if (_rectLimit.width != 0) limit(goal.x, _rectLimit.x, _rectLimit.maxX());
    if (_rectLimit.height != 0) limit(goal.y, _rectLimit.y, _rectLimit.maxY());

    Node& node = *owner();
    Node* parent = node.parent();
    if (!parent) return;
    Vec2 way = parent->toNode(goal) - parent->toNode(node.toWorld({}));
    node.setPosition(node.position() + (_isOnlyX ? Vec2{way.x, 0} : way));
}
