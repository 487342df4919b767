// The nodes of the running scene that each tick must move on. For the engine alone.
#pragma once

#include <vector>

#include "engine/scene/node.h"

class Heartbeat {
public:
    // Called whenever a node gets or loses something to do; adds it to the lists or leaves it out.
    static void watch(Node& node);
    static void forget(Node& node);

    static void stepActions(double seconds);  // actions, timers and timelines
    static void stepUpdates(double seconds);
    // Grows with each stepActions. What begins in one round is first moved in the next, on whatever node.
    static uint32_t round() { return s_round; }

private:
    // A list that may be changed while it is walked: who leaves leaves a hole, who comes waits for the next
    // walk.
    struct Roster {
        std::vector<Node*> nodes;
        int Node::Extras::* place;
        int holes = 0;

        void add(Node& node);
        void remove(Node& node);
        void walk(auto visit);
    };
    static Roster s_acting, s_updating;
    static uint32_t s_round;

    static void step(Node& node, double seconds);
};
