// Brings fingers and keys to the nodes. Done in engine/widgets, which it knows.
//
// A finger that comes down is offered from the topmost node to the lowest, until one swallows it. All who
// took it get its moves and its end. Scrolling views around a touched widget follow the finger, too: once it
// has gone further than a tap does, whichever way, the widgets inside lose it. A finger that stops a gliding
// view does nothing else.
//
// Who taps twice means what was there the first time, not what the first tap has brought up. So where a
// widget was clicked, for a moment only those are reached that could have been tapped in its place, and the
// next of its series; none at all, if the click cost something. And what costs waits until taps don't follow
// each other so quickly: who taps on and on hasn't seen yet what it is, unless it was paid last.
#pragma once

#include <vector>

#include "engine/scene/node.h"

class ScrollView;
class Widget;

class TouchRoute {
public:
    // For the loop
    static void deliver();  // all that came in since the last tick
    static void reset();

private:
    struct Place {  // where a widget lay; an empty one keeps fingers from those below
        Weak<Widget> widget;
        Rect box;
        bool swallows;
    };
    struct Finger {
        Touch touch;
        std::vector<Place> around;           // when it came down, topmost first
        std::vector<Ref<Widget>> widgets;    // topmost first
        std::vector<Ref<ScrollView>> views;  // innermost first
        bool stopsView = false;
        std::vector<std::pair<Weak<Node>, Ref<TouchListener>>> listeners;
        std::vector<std::pair<Weak<Node>, Ref<MultiTouchListener>>> groups;
        Vec2 groupsKnow;  // where the groups last heard of it: they hear of all moves of a tick at once
    };
    struct Candidate {
        Ref<Node> node;
        bool reachable;  // no clipping view hides this point of it
    };

    struct Click {
        std::vector<Place> around;
        bool inSeries, isCostly;
        Vec2 point;
        uint32_t round;  // of the heartbeat
    };

    static std::vector<Place> lookAround(const std::vector<Candidate>& candidates, Vec2 point);
    static bool isHeld(const Widget* widget);
    static bool isMeant(const Widget* widget, Vec2 point);
    static bool wasThere(const Widget* widget, Vec2 point);
    static void noteClicks(const Finger& finger);
    static void begin(const Touch& touch);
    static void go(const Touch& touch);
    static bool offer(Finger& finger, const Candidate& candidate);  // true when the node swallows it
    static bool hears(const Node* node, auto listeners, const auto& listener);
    static void followAround(Finger& finger, Node* touched);
    static void loseWidgets(Finger& finger);
    static void moveGroups();
    static void key(const KeyEvent& event, bool down);
    static void collect(Node& node, Vec2 point, bool reachable, std::vector<Candidate>& found);

    static std::vector<Finger> s_fingers;
    static Click s_lastClick;
};
