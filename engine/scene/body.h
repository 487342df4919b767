// Lets a node move on by itself. It knows of no walls: who holds the ground stops it there.
#pragma once

#include "engine/scene/node.h"

class Body : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "Body";

    Body() { setName(COMPONENT_NAME); }

    Vec2 velocity;  // units a second
    Vec2 gravity;   // what each second adds to it

    void onEnter() override { owner()->setUpdating(true); }
    void update(float seconds) override {
        velocity += gravity * seconds;
        owner()->setPosition(owner()->position() + velocity * seconds);
    }
};
