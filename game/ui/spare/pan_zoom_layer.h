// A layer to look around in: one finger drags it, two fingers scale it, within bounds.
#pragma once

#include <vector>

#include "engine/scene/node.h"

class PanZoomLayer : public Node {
public:
    static PanZoomLayer* create() { return make<PanZoomLayer>(); }
    PanZoomLayer();

    // Where its lower left corner may be, in its own units: with (-w, -h, w, h) content of w by h keeps
    // covering the screen. Also sets the least scale, to the rectangle's part of the screen.
    void SetPanBoundsRect(const Rect& rect);
    void SetMinScale(float scale) { _minScale = scale; }
    void SetMaxScale(float scale) { _maxScale = scale; }
    float GetMinScale() const { return _minScale; }
    float GetMaxScale() const { return _maxScale; }
    void SetPinchLock(bool locked) { _pinchLock = locked; }  // two fingers do nothing, as at first

    // Within scale and pan bounds.
    void setPosition(Vec2 position);
    void setScale(float scale);

    void Holding() { _holding = true; }  // no finger moves it until UnHolding
    void UnHolding() { _holding = false; }

    void onTouchesBegan(std::span<const Touch> touches);
    void onTouchesMoved(std::span<const Touch> touches);
    void onTouchesEnded(std::span<const Touch> touches);
    void onExit() override;

private:
    void pinch(const Touch& first, const Touch& second);

    std::vector<Touch> _touches;  // fingers that are down, in the order in which they came
    Rect _panBounds;
    float _minScale = 1, _maxScale = 2;
    bool _pinchLock = true, _holding = false;
};
