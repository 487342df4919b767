// Keeps its node where another one is, and hidden while that is; both count in their own parent's space.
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
        if (!_target) return;
        owner()->setPosition(_target->position());
        owner()->setVisible(_target->isVisible());
    }

private:
    Ref<Node> _target;
};
