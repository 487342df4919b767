// What follows the finger while a card is dragged: the figure of a unit, or a spell's card.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cNodeAction;
struct cCardLevel;

class cDragCard : public Object {
public:
    cDragCard();  // its nodes are kept on the battle's screen

    void show(const cCardLevel& card);
    void updatePos(Vec2 point);  // of the world
    void setStatus(const std::string& text, bool isGood);
    void setVisibleInView(bool isOverField);  // the status belongs to the field
    void hideDrag();

    // --- A spell's card that is let go
    void endDrag(std::function<void()> strike);  // it vanishes, and strikes on its way
    // It shows what it really is, and flies back to its place.
    void moveBackToCard(Vec2 place, const cCardLevel& card);
    bool isBusy() const { return _isBusy; }  // with that

private:
    void flyBack(Vec2 place);

    Weak<Node> _unit, _spell, _current;
    Weak<cNodeAction> _reveal;
    bool _isBusy = false;
};
