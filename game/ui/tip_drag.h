// The tutorial's hand drags something from one place to another, again and again.
#pragma once

#include "game/ui/node_action.h"

class cTipDrag : public Node {
public:
    bool init();

    void playDrag(Vec2 from, Vec2 to);  // hidden until then

    static cNodeAction* createHand();
    static Ref<Action> dragAction(cNodeAction* hand, Vec2 from, Vec2 to);  // for the hand, which is at `from`

private:
    Ref<cNodeAction> _handAnim;
};
