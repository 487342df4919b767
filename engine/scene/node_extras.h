// What only some nodes have, kept out of the others' memory. For engine/scene alone.
#pragma once

#include <string>
#include <vector>

#include "engine/draw/shader.h"
#include "engine/scene/node.h"

class Timeline;

// Hears one named event for its node.
struct EventListener : Object {
    Node* node = nullptr;  // null once it is taken off
    std::string event;
    std::function<void(const Event&)> callback;
};

struct Node::Extras {
    struct Running {
        Ref<Action> action;   // null once it has ended or been stopped
        uint32_t run, since;  // since: the heartbeat's round
        bool first = true;
    };
    struct Timer {
        std::string key;
        double left;
        std::function<void()> callback;  // empty once it is cancelled
        uint32_t since;
        bool first = true;
    };

    std::vector<Ref<Component>> components;
    std::vector<Running> actions;
    std::vector<Timer> timers;
    std::vector<Ref<Timeline>> timelines;
    std::vector<Ref<EventListener>> events;
    std::vector<Ref<TouchListener>> touches;
    std::vector<Ref<MultiTouchListener>> multiTouches;
    std::vector<Ref<KeyListener>> keys;
    std::vector<Node*> order;  // the children as drawn, when that is not their own order
    Ref<Shader> shader;
    Affine extraTransform;

    int beating = -1, updating = -1;  // places in the heartbeat's lists
};
