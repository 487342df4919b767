// What follows the finger while a card is dragged: the figure of a unit, or a spell's card.
#pragma once

#include <string>

#include "engine/scene/node.h"

class Text;
struct cCardLevel;

class cDragCard : public Object {
public:
    cDragCard();  // both are kept on the battle's screen

    void show(const cCardLevel& card);
    void moveTo(Vec2 point);  // of the world
    void setStatus(const std::string& text, bool isGood);
    void setVisibleInView(bool isOverField);  // the status belongs to the field
    void hide();
    void castAway(std::function<void()> strike);  // the spell's card vanishes, and strikes on its way

private:
    Weak<Node> _unit, _spell, _current;
};
