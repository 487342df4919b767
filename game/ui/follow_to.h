// Keeps its node at the position of another one; both count in their own parent's space.
#pragma once

#include "engine/scene/node.h"

class FollowTo : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "FollowTo";

    FollowTo() { setName(COMPONENT_NAME); }

    void setFollow(Node* target) { _target = target; }

    void onAdd() override { owner()->setUpdating(true); }
    void onRemove() override { _target = nullptr; }
    void update(float) override {
        if (_target) owner()->setPosition(_target->position());
    }

private:
    Ref<Node> _target;
};
