// Behaviour attached to a node. It lives as long as its node, or until it is taken off.
#pragma once

#include <string>
#include <utility>

#include "engine/base/object.h"

class Node;  // engine/scene/node.h

class Component : public Object {
public:
    Node* owner() const;  // null before it is added; stays the last one after removal
    const std::string& name() const { return _name; }
    void setName(std::string name) { _name = std::move(name); }

    virtual void onAdd() {}     // inside addComponent, also outside any scene; may add more components
    virtual void onRemove() {}  // also when the node dies
    virtual void onEnter() {}   // the node has come into the running scene
    virtual void onExit() {}
    virtual void update(float) {}  // while the node's update is switched on

private:
    friend class Node;
    void enter() {
        if (!std::exchange(_entered, true)) onEnter();
    }
    void exit() {
        if (std::exchange(_entered, false)) onExit();
    }

    Weak<Object> _owner;
    std::string _name;
    bool _added = false;  // and not removed since
    bool _entered = false;
};
