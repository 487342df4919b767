#include "engine/scene/action.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/node.h"

bool IntervalAction::isDone() const {
    return _elapsed + kHair >= _duration;
}

void IntervalAction::start(Node* target) {
    Action::start(target);
    _elapsed = -1;
}

double IntervalAction::step(double seconds) {
    if (!target()) return seconds;
    _elapsed = std::max(_elapsed, 0.0) + seconds;
    if (!isDone()) {
        update(float(_elapsed / _duration));
        return -1;
    }
    double left = std::max(0.0, _elapsed - std::max(_duration, 0.0));
    _elapsed = std::max(_duration, 0.0);
    update(1);
    return left;
}

namespace {
// Something at once: a callback, a switch.
class Instant : public Action {
public:
    explicit Instant(std::function<void(Node&)> what) : _what(std::move(what)) {}
    double step(double seconds) override {
        if (!target()) return seconds;
        Ref<Instant> alive(this);
        _what(*target());
        return seconds;
    }
    Ref<Action> copy() const override { return makeRef<Instant>(_what); }

private:
    std::function<void(Node&)> _what;
};

class Delay : public IntervalAction {
public:
    using IntervalAction::IntervalAction;
    void update(float) override {}
    Ref<Action> copy() const override { return makeRef<Delay>(duration()); }
};

// From what the node shows at the start to a value, or by one. Kind says how to read and write it.
template <class Kind>
class Change : public IntervalAction {
public:
    using Value = typename Kind::Value;
    Change(double seconds, Value value, bool by) : IntervalAction(seconds), _value(value), _by(by) {}

    void start(Node* target) override {
        IntervalAction::start(target);
        _from = Kind::read(*target);
        _way = _by ? _value : _value - _from;
    }
    void update(float t) override { Kind::write(*target(), t == 1 && !_by ? _value : _from + _way * t); }
    Ref<Action> copy() const override { return makeRef<Change>(duration(), _value, _by); }
    Ref<Action> reverse() const override {
        return _by ? makeRef<Change>(duration(), _value * -1, true) : copy();
    }

protected:
    const Value _value;
    const bool _by;

private:
    Value _from{}, _way{};
};

struct Move {
    using Value = Vec2;
    static Vec2 read(Node& node) { return node.position(); }
    static void write(Node& node, Vec2 value) { node.setPosition(value); }
};
struct Scaling {
    using Value = Vec2;
    static Vec2 read(Node& node) { return {node.scaleX(), node.scaleY()}; }
    static void write(Node& node, Vec2 value) { node.setScale(value.x, value.y); }
};
struct Turn {
    using Value = float;
    static float read(Node& node) { return node.rotation(); }
    static void write(Node& node, float value) { node.setRotation(value); }
};
struct Fade {
    using Value = float;
    static float read(Node& node) { return node.opacity(); }
    static void write(Node& node, float value) {
        node.setOpacity(uint8_t(std::lround(std::clamp(value, 0.f, 255.f))));
    }
};

class Jump : public Change<Move> {
public:
    Jump(double seconds, Vec2 value, bool by, float height, int jumps)
        : Change(seconds, value, by), _height(height), _jumps(jumps) {}

    void update(float t) override {
        Change::update(t);
        float part = std::fmod(t * _jumps, 1.f);
        if (t != 1) target()->setPosition(target()->position() + Vec2{0, _height * 4 * part * (1 - part)});
    }
    Ref<Action> copy() const override { return with(_value); }
    Ref<Action> reverse() const override { return with(_by ? -_value : _value); }

private:
    Ref<Action> with(Vec2 value) const { return makeRef<Jump>(duration(), value, _by, _height, _jumps); }
    float _height;
    int _jumps;
};

class Curve : public IntervalAction {
public:
    Curve(double seconds, Vec2 control1, Vec2 control2, Vec2 to)
        : IntervalAction(seconds), _control1(control1), _control2(control2), _to(to) {}

    void start(Node* target) override {
        IntervalAction::start(target);
        _from = target->position();
    }
    void update(float t) override {
        float u = 1 - t;
        target()->setPosition(_from * (u * u * u) + _control1 * (3 * u * u * t) +
                              _control2 * (3 * u * t * t) + _to * (t * t * t));
    }
    Ref<Action> copy() const override { return makeRef<Curve>(duration(), _control1, _control2, _to); }

private:
    Vec2 _from, _control1, _control2, _to;
};
}

namespace act {
Action* delay(float seconds) {
    return make<Delay>(seconds);
}
Action* call(std::function<void()> callback) {
    return make<Instant>([callback = std::move(callback)](Node&) {
        if (callback) callback();
    });
}
Action* show() {
    return make<Instant>([](Node& node) { node.setVisible(true); });
}
Action* hide() {
    return make<Instant>([](Node& node) { node.setVisible(false); });
}
Action* removeSelf() {
    return make<Instant>([](Node& node) { node.removeFromParent(); });
}

IntervalAction* moveTo(float seconds, Vec2 position) {
    return make<Change<Move>>(seconds, position, false);
}
IntervalAction* moveBy(float seconds, Vec2 way) {
    return make<Change<Move>>(seconds, way, true);
}
IntervalAction* scaleTo(float seconds, float scale) {
    return scaleTo(seconds, scale, scale);
}
IntervalAction* scaleTo(float seconds, float scaleX, float scaleY) {
    return make<Change<Scaling>>(seconds, Vec2{scaleX, scaleY}, false);
}
IntervalAction* rotateTo(float seconds, float degrees) {
    return make<Change<Turn>>(seconds, degrees, false);
}
IntervalAction* rotateBy(float seconds, float degrees) {
    return make<Change<Turn>>(seconds, degrees, true);
}
IntervalAction* fadeTo(float seconds, uint8_t opacity) {
    return make<Change<Fade>>(seconds, opacity, false);
}
IntervalAction* fadeIn(float seconds) {
    return fadeTo(seconds, 255);
}
IntervalAction* fadeOut(float seconds) {
    return fadeTo(seconds, 0);
}

IntervalAction* jumpTo(float seconds, Vec2 position, float height, int jumps) {
    return make<Jump>(seconds, position, false, height, jumps);
}
IntervalAction* jumpBy(float seconds, Vec2 way, float height, int jumps) {
    return make<Jump>(seconds, way, true, height, jumps);
}
IntervalAction* bezierTo(float seconds, Vec2 control1, Vec2 control2, Vec2 position) {
    return make<Curve>(seconds, control1, control2, position);
}
}
