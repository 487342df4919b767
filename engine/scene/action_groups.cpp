// Actions made of others.
#include <algorithm>

#include "engine/scene/action.h"

// Bends the time of another action.
class EaseAction : public IntervalAction {
public:
    EaseAction(Ease ease, Ref<IntervalAction> inner)
        : IntervalAction(inner->duration()), _ease(ease), _inner(std::move(inner)) {}
    void start(Node* target) override {
        IntervalAction::start(target);
        _inner->start(target);
    }
    void stop() override {
        _inner->stop();
        IntervalAction::stop();
    }
    void update(float t) override {
        Ref<IntervalAction> inner = _inner;
        inner->_elapsed = elapsed();
        if (inner->target()) inner->update(eased(_ease, t));
    }
    Ref<Action> copy() const override { return with(_inner->copy()); }
    Ref<Action> reverse() const override { return with(_inner->reverse()); }

private:
    Ref<Action> with(const Ref<Action>& inner) const {
        return makeRef<EaseAction>(_ease, static_cast<IntervalAction*>(inner.get()));
    }
    Ease _ease;
    Ref<IntervalAction> _inner;
};

namespace {
// One action of a group. Whoever runs it elsewhere meanwhile takes it away from here: then it is over.
class Part {
public:
    Part() = default;
    Part(Ref<Action> action) : _action(std::move(action)) {}

    void start(Node* target) {
        _action->start(target);
        _run = _action->runs();
    }
    void stop() {
        if (isHere()) _action->stop();
    }
    double step(double seconds) {
        Ref<Action> alive = _action;
        return isHere() ? alive->step(seconds) : seconds;
    }

private:
    bool isHere() const { return _action && _action->target() && _action->runs() == _run; }

    Ref<Action> _action;
    uint32_t _run = 0;
};

class Sequence : public Action {
public:
    explicit Sequence(std::vector<Ref<Action>> parts) : _parts(std::move(parts)) {
        std::erase(_parts, nullptr);
    }

    void start(Node* target) override {
        Action::start(target);
        _at = 0;
        _begun = false;
    }
    void stop() override {
        _now.stop();
        Action::stop();
    }
    double step(double seconds) override {
        uint32_t run = runs();
        while (_at < _parts.size()) {
            if (!std::exchange(_begun, true)) {
                _now = _parts[_at];
                _now.start(target());
            }
            double left = _now.step(seconds);
            if (runs() != run || !target()) return -1;  // a callback stopped or restarted the whole
            if (left < 0) return -1;
            _now.stop();
            seconds = left;
            ++_at;
            _begun = false;
        }
        return seconds;
    }
    Ref<Action> copy() const override {
        std::vector<Ref<Action>> copies;
        for (auto& part : _parts) copies.push_back(part->copy());
        return makeRef<Sequence>(std::move(copies));
    }
    Ref<Action> reverse() const override {
        std::vector<Ref<Action>> turned;
        for (auto part = _parts.rbegin(); part != _parts.rend(); ++part) turned.push_back((*part)->reverse());
        return makeRef<Sequence>(std::move(turned));
    }

private:
    std::vector<Ref<Action>> _parts;
    Part _now;
    size_t _at = 0;
    bool _begun = false;
};

class Together : public Action {
public:
    explicit Together(std::vector<Ref<Action>> parts) : _parts(std::move(parts)) {
        std::erase(_parts, nullptr);
    }

    void start(Node* target) override {
        Action::start(target);
        _running.assign(_parts.begin(), _parts.end());
        for (auto& part : _running) part.start(target);
    }
    void stop() override {
        for (auto& part : std::exchange(_running, {})) part.stop();
        Action::stop();
    }
    double step(double seconds) override {
        uint32_t run = runs();
        double left = seconds;
        bool goesOn = false;
        for (size_t i = 0; i < _running.size(); ++i) {
            double partLeft = _running[i].step(seconds);
            if (runs() != run || !target()) return -1;
            if (partLeft < 0) {
                goesOn = true;
            } else {
                _running[i].stop();
                left = std::min(left, partLeft);
            }
        }
        return goesOn ? -1 : left;
    }
    Ref<Action> copy() const override { return each(&Action::copy); }
    Ref<Action> reverse() const override { return each(&Action::reverse); }

private:
    Ref<Action> each(Ref<Action> (Action::*make)() const) const {
        std::vector<Ref<Action>> made;
        for (auto& part : _parts) made.push_back((part->*make)());
        return makeRef<Together>(std::move(made));
    }
    std::vector<Ref<Action>> _parts;
    std::vector<Part> _running;
};

class Repeat : public Action {
public:
    static constexpr int kForever = -1;
    Repeat(int times, Ref<Action> inner) : _times(times), _inner(std::move(inner)), _round(_inner) {}

    void start(Node* target) override {
        Action::start(target);
        _left = _times;
        _round.start(target);
    }
    void stop() override {
        _round.stop();
        Action::stop();
    }
    double step(double seconds) override {
        uint32_t run = runs();
        while (_left != 0) {
            double left = _round.step(seconds);
            if (runs() != run || !target()) return -1;
            if (left < 0) return -1;
            if (_left > 0 && --_left == 0) return left;
            _round.start(target());
            if (left + kHair >= seconds) return -1;  // a round that took no time: one a tick
            seconds = left;
        }
        return seconds;
    }
    Ref<Action> copy() const override { return makeRef<Repeat>(_times, _inner->copy()); }
    Ref<Action> reverse() const override { return makeRef<Repeat>(_times, _inner->reverse()); }

private:
    int _times, _left = 0;
    Ref<Action> _inner;
    Part _round;
};
}

namespace act {
IntervalAction* ease(Ease ease, Ref<IntervalAction> action) {
    return make<EaseAction>(ease, std::move(action));
}

Action* sequence(Actions actions) {
    return sequence(std::vector<Ref<Action>>(actions));
}
Action* sequence(std::vector<Ref<Action>> actions) {
    return make<Sequence>(std::move(actions));
}
Action* together(Actions actions) {
    return make<Together>(std::vector<Ref<Action>>(actions));
}
Action* repeat(int times, Ref<Action> action) {
    return make<Repeat>(std::max(0, times), std::move(action));
}
Action* forever(Ref<Action> action) {
    return make<Repeat>(Repeat::kForever, std::move(action));
}
}
