// Turns the board of the lucky wheel until the sector that has won stands under the pointer. It counts in
// frames of 1/60 s, and only shows what has been decided before.
#pragma once

#include <functional>

#include "game/ui/node_action.h"

class cWheelRoll : public Component {
public:
    void spin(int sector);
    bool isSpining() const { return _state != IDLE && _state != STOPPED; }
    void reset();  // the board as it hung before
    std::function<void(int sector)> _callBackRoll;

    void onAdd() override;
    void update(float) override;

private:
    enum State { IDLE, SPEEDING_UP, HOLDING, SLOWING_DOWN, SETTLING, STOPPED };

    void speedUp();
    void hold();
    void slowDown();
    void settle();
    void stop();
    void tell();
    void turnTo(float angle);

    float _maxSpeed = 0, _speedUp = 0, _slowDown = 0, _stopSpeed = 0;  // degrees a frame
    float _holdSeconds = 0, _settleSeconds = 0;                        // the latter for a whole turn
    int _leastSettleSeconds = 0;

    Weak<Node> _board;
    Ref<cNodeAction> _highlight;
    State _state = IDLE;
    int _sector = 0;
    float _speed = 0, _angle = 0, _timer = 0;
    float _target = 0, _end = 0;  // the sector's middle, and where in the sector the board stops
    float _way = 0, _duration = 0;
    int _passed = 0, _quietFrames = 0;  // since the last click
};
