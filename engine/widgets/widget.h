// A node that fingers can reach.
#pragma once

#include <functional>

#include "engine/scene/node.h"

class Widget : public Node {
public:
    Widget();

    // One slot each: setting again replaces, an empty function clears. A click is a touch that ends inside.
    // The click runs before the touch slot hears of the end.
    void onClick(std::function<void()> callback) { _click = std::move(callback); }
    void onTouch(std::function<void(const Touch&)> callback) { _touch = std::move(callback); }
    virtual void click();  // as a finger would

    // Separate things: a disabled widget keeps fingers from what lies below and does nothing with them.
    bool isEnabled() const { return _enabled; }
    virtual void setEnabled(bool enabled);
    bool isTouchable() const { return _touchable; }  // off: fingers pass through
    void setTouchable(bool touchable) { _touchable = touchable; }
    // Off: those below and the list around get the finger, too.
    bool isSwallowing() const { return _swallowing; }
    void setSwallowing(bool swallowing) { _swallowing = swallowing; }
    // On: quick taps lead from one such widget to the next, like the ways back from pages that lie on each
    // other.
    bool isInSeries() const { return _inSeries; }
    void setInSeries(bool inSeries) { _inSeries = inSeries; }
    // On: it pays or claims without a further question. Quick taps click it once, and not at all when they
    // were meant for something else.
    bool isCostly() const { return _costly; }
    void setCostly(bool costly) { _costly = costly; }
    bool isBright() const { return _bright; }
    virtual void setBright(bool bright);

    // Enlarges the touch area: (-10, -10, 20, 20) adds ten on every side.
    void setTouchZoneMore(const Rect& more) { _zoneMore = more; }
    virtual bool isHit(Vec2 world) const;
    bool isPressed() const { return _pressed; }  // a finger that began here is inside

protected:
    virtual void onPressedChanged() {}
    // The finger that this widget holds; widgets that drag override it.
    virtual void onFinger(const Touch& touch);
    virtual bool takesClick() const { return true; }
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    friend class TouchRoute;
    void feel(const Touch& touch);
    Rect touchZone() const;  // in its own space

    std::function<void()> _click;
    std::function<void(const Touch&)> _touch;
    Rect _zoneMore;
    bool _enabled = true, _touchable = false, _swallowing = true, _bright = true, _pressed = false,
         _inSeries = false, _costly = false;
};
