// Walks and jumps its node by the arrow keys: up jumps, and once more in the air.
#pragma once

#include "engine/scene/body.h"

class cJumpCP : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cJumpCP";

    cJumpCP() { setName(COMPONENT_NAME); }

    void setTurnLeft() { _left = true; }
    void setTurnRight() { _right = true; }
    void setStop() { _body->velocity.x = 0; }
    void jump();
    void endJump();  // the key is up: it rises no faster than `_releaseSpeed` from now on

    // The ground is the caller's: it says when the node stands on it.
    void setOnGround(const Rect& ground = {});
    void setOnFall() { _onGround = false; }

    float _jumpSpeed = 250, _releaseSpeed = 100;
    int _maxJumps = 2;  // before it must land

    void onAdd() override { _body = owner()->obtain<Body>(); }
    void onEnter() override;
    void onExit() override;
    void update(float seconds) override;

private:
    void press(Key key);
    void release(Key key);

    Ref<Body> _body;
    Ref<KeyListener> _listener;
    int _jumpCount = 0;  // in the air
    bool _left = false, _right = false, _onGround = false;
};
