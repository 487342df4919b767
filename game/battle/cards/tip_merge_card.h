// Shows a new player which two cards of the hand merge, when nothing has been played for a while.
#pragma once

#include "engine/scene/node.h"

class cHeroBarList;
class cNodeAction;

class cTipMergeCard : public Object {
public:
    explicit cTipMergeCard(cHeroBarList& hand);

    void checkCardMerge();  // the hand has changed
    void onUpdate(float dt);
    void resetTime() { _idleTime = 0; }
    void hideHand();

private:
    void showHand();

    cHeroBarList& _hand;  // its owner
    Weak<cNodeAction> _pointer;
    int _first = -1, _second = -1;
    float _idleTime = 0;
};
