// Where the player's finger takes cards from: the hand, or the conveyor in its place.
#pragma once

#include "engine/base/geometry.h"
#include "engine/scene/component.h"

class CardTouch : public Component {
public:
    // Points are those of the world. True when the finger is on a card.
    virtual bool onTouchBegin(Vec2 point) = 0;
    virtual bool onTouchMove(Vec2 point) = 0;
    virtual bool onTouchEnded(Vec2 point) = 0;
    virtual void letGo() = 0;  // of the card, which goes back to its place
};
