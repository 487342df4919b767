#include "game/screens/gifts/wheel_roll.h"

#include <algorithm>
#include <cmath>

#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/core/sound.h"
#include "game/rules/quests/quest_daily_system.h"

static constexpr float kFrame = 1 / 60.f, kTurn = 360, kSector = 30;  // degrees

void cWheelRoll::onAdd() {
    const ulo::Json& speeds = cDataJson::getJson(json_data_config).at("wheel_roll");
    // At speed 0 it would never come to its end.
    auto read = [&](const char* name, float otherwise) {
        float value = speeds.toFloat(name);
        return value > 0 ? value : otherwise;
    };
    _maxSpeed = read("_maxSpeedRoll", 12);
    _speedUp = read("_accelSpeedRoll", 0.3f);
    _holdSeconds = speeds.toFloat("_timeRoll");
    _slowDown = read("_accelSpeedDownRoll", 0.15f);
    _stopSpeed = read("_speedStop", 5.4f);
    _settleSeconds = read("_timeRollEnd", 2);
    _leastSettleSeconds = int(read("_minTimeBounce", 1));

    _board = owner()->find("board");
    if (Node* place = owner()->find("board/select")) {
        _highlight = cNodeAction::create("nodes/wheel_high_light.csb");
        place->addComponent(_highlight);
        place->setVisible(false);
    }
    owner()->setUpdating(true);
}

void cWheelRoll::spin(int sector) {
    _sector = sector;
    _angle = _speed = 0;
    _state = SPEEDING_UP;
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("purr_of_fortune", "", 1);
}

void cWheelRoll::reset() {
    _angle = 0;
    if (_board) _board->setRotation(0);
}

void cWheelRoll::update(float) {
    if (!_board) return;
    switch (_state) {
        case SPEEDING_UP:
            speedUp();
            break;
        case HOLDING:
            hold();
            break;
        case SLOWING_DOWN:
            slowDown();
            break;
        case SETTLING:
            return settle();
        default:
            return;
    }
    _angle += _speed;
    turnTo(_angle);
    if (_state != SETTLING && _angle > kTurn) _angle -= kTurn;
}

void cWheelRoll::speedUp() {
    _speed += _speedUp;
    if (_speed <= _maxSpeed) return;
    _speed = _maxSpeed;
    _timer = 0;
    _state = HOLDING;
}

void cWheelRoll::hold() {
    constexpr int kAside = 10;  // degrees
    _timer += kFrame;
    if (_timer <= _holdSeconds) return;
    _target = (std::ceil(_angle / kTurn) + 1) * kTurn - kSector * float(_sector);
    _end = _target + float(Random::next() % (2 * kAside + 1) - kAside);
    _state = SLOWING_DOWN;
}

void cWheelRoll::slowDown() {
    _speed = std::max(_speed - _slowDown, _stopSpeed);
    if (_speed > _stopSpeed) return;
    _way = _end - (_angle + _speed);
    _duration = std::max(_way * _settleSeconds / kTurn, float(_leastSettleSeconds));
    _timer = kFrame;
    _state = SETTLING;
}

void cWheelRoll::settle() {
    float done = _timer / _duration;
    _timer += kFrame;
    if (done >= 1) return stop();
    turnTo(_angle + _way * done * (2 - done));
}

// The pointer clicks from sector to sector; at full speed not at each of them.
void cWheelRoll::turnTo(float angle) {
    constexpr int kLeastPause = 5;  // frames
    _board->setRotation(angle);
    int sector = int((angle + kSector / 2) / kSector);
    ++_quietFrames;
    if (sector == _passed || _quietFrames < kLeastPause) return;
    cSound::playSFX("sounds/wheel_tick.mp3");
    _passed = sector;
    _quietFrames = 0;
}

void cWheelRoll::stop() {
    _state = STOPPED;
    if (!_highlight) return tell();
    _highlight->setVisible(true);
    _highlight->setRotation(-_target);
    _highlight->playActionNoLoop("show", [this] {
        _highlight->setVisible(false);
        tell();
    });
}

void cWheelRoll::tell() {
    if (auto callback = _callBackRoll) callback(_sector);
}
