// Brings fingers and keys to the nodes. Done in engine/widgets, which it knows.
//
// A finger that comes down is offered from the topmost node to the lowest, until one swallows it. All who
// took it get its moves and its end. Scrolling views around a touched widget follow the finger, too: once one
// drags, the widgets inside lose it.
//
// Who taps twice means what was there the first time, not what the first tap has brought up. So for a moment
// no other widget is reached where one was clicked, but the next of its series; nor that one, if its click
// has settled something.
#pragma once

#include <vector>

#include "engine/scene/node.h"

class ScrollView;
class Widget;

class TouchRoute {
public:
    // For clicks that pay or claim, and leave their button for the next time.
    static void settle() { s_lastClick.widgets.clear(); }

    // --- For the loop
    static void deliver();  // all that came in since the last tick
    static void reset();

private:
    struct Finger {
        Touch touch;
        std::vector<Ref<Widget>> widgets;    // topmost first
        std::vector<Ref<ScrollView>> views;  // innermost first
        std::vector<std::pair<Weak<Node>, Ref<TouchListener>>> listeners;
        std::vector<std::pair<Weak<Node>, Ref<MultiTouchListener>>> groups;
        Vec2 groupsKnow;  // where the groups last heard of it: they hear of all moves of a tick at once
    };
    struct Candidate {
        Ref<Node> node;
        bool reachable;  // no clipping view hides this point of it
    };

    struct Click {
        std::vector<Weak<Widget>> widgets;
        bool inSeries;
        Vec2 point;
        uint32_t counts;  // until this round of the heartbeat
    };

    static bool isHeld(const Widget* widget);
    static bool isMeant(const Widget* widget, Vec2 point);
    static void noteClicks(const Finger& finger);
    static void begin(const Touch& touch);
    static void go(const Touch& touch);
    static bool offer(Finger& finger, const Candidate& candidate);  // true when the node swallows it
    static bool hears(const Node* node, auto listeners, const auto& listener);
    static void followAround(Finger& finger, Node* touched);
    static void moveGroups();
    static void key(const KeyEvent& event, bool down);
    static void collect(Node& node, Vec2 point, bool reachable, std::vector<Candidate>& found);

    static std::vector<Finger> s_fingers;
    static Click s_lastClick;
};
