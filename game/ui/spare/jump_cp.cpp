#include "game/ui/spare/jump_cp.h"

#include <algorithm>

static constexpr float kWalkSpeed = 100;

void cJumpCP::onEnter() {
    _listener = makeRef<KeyListener>();
    _listener->pressed = [this](const KeyEvent& event) {
        press(event.key);
        return false;
    };
    _listener->released = [this](const KeyEvent& event) {
        release(event.key);
        return false;
    };
    owner()->addKeyListener(_listener);
    owner()->setUpdating(true);
}

void cJumpCP::onExit() {
    owner()->removeListener(_listener);
}

void cJumpCP::press(Key key) {
    if (key == Key::Left) setTurnLeft();
    if (key == Key::Right) setTurnRight();
    if (key == Key::Up) jump();
}

void cJumpCP::release(Key key) {
    if (key == Key::Left) _left = false;
    if (key == Key::Right) _right = false;
    if (key == Key::Left || key == Key::Right) setStop();
    if (key == Key::Up) endJump();
}

void cJumpCP::update(float) {
    if (_left)
        _body->velocity.x = -kWalkSpeed;
    else if (_right)
        _body->velocity.x = kWalkSpeed;
    else if (_onGround)
        _body->velocity = {};
}

void cJumpCP::setOnGround(const Rect&) {
    _onGround = true;
    setStop();
}

void cJumpCP::jump() {
    if (_onGround) {
        _jumpCount = 0;
        _onGround = false;
    } else if (_jumpCount + 1 < _maxJumps) {
        ++_jumpCount;
    } else {
        return;
    }
    _body->velocity.y = _jumpSpeed;
}

void cJumpCP::endJump() {
    _body->velocity.y = std::min(_body->velocity.y, _releaseSpeed);
}
