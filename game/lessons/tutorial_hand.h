// Points at what the player should touch, and keeps fingers from everything else below it.
#pragma once

#include <functional>

#include "game/ui/node_action.h"

class cTutorialHand : public Node {
public:
    static cTutorialHand* create() { return make<cTutorialHand>(); }
    cTutorialHand();  // hidden, and no finger is stopped

    void play(Vec2 point, Size size);  // in the world; only fingers within the size around it pass
    void letPass(Vec2 point, Size size);
    void show();
    void hide();
    void setEnable(bool enable) { _touches->enabled = enable; }  // hidden and enabled, it stops every finger
    bool isInTouch(Vec2 point) const;                            // a finger there passes

    void setRotate(float degrees) { _hand->setRotation(degrees); }
    void setFlip(bool flip);  // points from the other side
    void setScaleHand(float scale) { _hand->setScale(scale); }

    std::function<void()> _callBackTouchEnd;  // a finger that was stopped has gone

private:
    Weak<cNodeAction> _hand;
    Ref<TouchListener> _touches;
    Rect _gap;
};
