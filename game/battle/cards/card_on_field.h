// What an army card does on the battlefield, whether it comes from the hand or the conveyor. Points are
// those of the field.
#pragma once

#include "engine/base/geometry.h"
#include "engine/base/object.h"

class cHero;
class cTeam;
struct cCardLevel;

class CardOnField {
public:
    // --- While it is dragged: the unit that would take it is marked.
    void moveTo(const cCardLevel& card, Vec2 point);
    void leave();

    // --- Let go there. What merges sounds like it.
    static bool merge(const cCardLevel& card, Vec2 point);    // into the unit under the finger
    static bool autoMerge(const cCardLevel& card);            // with a full army, into any that takes it
    static cHero* place(const cCardLevel& card, Vec2 point);  // null, and the player is told, in a full army

    static bool isAutoMerge(const cCardLevel& card);
    static cHero* findWeakest(const cTeam& team, const cCardLevel& card);  // of its own kind that takes it

private:
    void setFocus(cHero* unit);

    Weak<cHero> _heroFocus;
};
