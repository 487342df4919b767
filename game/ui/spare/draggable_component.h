// Lets one finger drag its node, within limits; a finger that does not move clicks it.
#pragma once

#include <functional>
#include <optional>

#include "engine/scene/node.h"

class cDraggableComponent : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "DraggableComponent";
    using Callback = std::function<void(Node*)>;

    cDraggableComponent() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void addBeginCallBack(Callback callback) { _begin = std::move(callback); }
    void addMoveCallBack(Callback callback) { _move = std::move(callback); }
    void addReleaseCallBack(Callback callback) { _release = std::move(callback); }
    void addClickEventListener(Callback callback) { _click = std::move(callback); }

    // Where a drag may begin, in the node's own space; its whole size unless told otherwise.
    void setTouchArea(const Rect& area) { _touchArea = area; }
    void setSwallowTouches(bool swallow) { _listener->swallow = swallow; }
    bool getEnabled() const { return _enabled; }
    void setEnabled(bool enabled) { _enabled = enabled; }  // off: it stays, and can still be clicked
    bool getIsOnlyX() const { return _isOnlyX; }
    void setIsOnlyX(bool onlyX) { _isOnlyX = onlyX; }
    // For the node's lower left corner in the world; a side of 0 is no limit.
    const Size& getSizeLimit() const { return _sizeLimit; }
    void setSizeLimit(Size limit) { _sizeLimit = limit; }  // either way from 0
    const Rect& getRectLimit() const { return _rectLimit; }
    void setRectLimit(const Rect& limit) { _rectLimit = limit; }

    bool isTouchInNode(const Touch& touch) const;
    bool onTouchBegan(const Touch& touch);
    void onTouchMoved(const Touch& touch);
    void onTouchEnded(const Touch& touch);

private:
    bool isDragging() const { return _offset.x != 0 && _offset.y != 0; }
    void moveTo(Vec2 finger);
    void call(const Callback& callback);

    Callback _begin, _move, _release, _click;
    Ref<TouchListener> _listener = makeRef<TouchListener>();
    std::optional<Rect> _touchArea;
    Rect _rectLimit;
    Size _sizeLimit;
    Vec2 _offset;  // from the finger to the node's origin
    bool _isOnlyX = false, _enabled = true, _moved = false;
};
