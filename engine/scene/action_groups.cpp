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
        if (_begun && _at < _parts.size()) _parts[_at]->stop();
        Action::stop();
    }
    double step(double seconds) override {
        uint32_t run = runs();
        while (_at < _parts.size()) {
            Ref<Action> part = _parts[_at];
            if (!std::exchange(_begun, true)) part->start(target());
            double left = part->step(seconds);
            if (runs() != run || !target()) return -1;  // a callback stopped or restarted the whole
            if (left < 0) return -1;
            part->stop();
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
        _running = _parts;
        for (auto& part : _running) part->start(target);
    }
    void stop() override {
        for (auto& part : _running)
            if (part) part->stop();
        _running.clear();
        Action::stop();
    }
    double step(double seconds) override {
        uint32_t run = runs();
        double left = seconds;
        bool goesOn = false;
        for (size_t i = 0; i < _running.size(); ++i) {
            Ref<Action> part = _running[i];
            if (!part) continue;
            double partLeft = part->step(seconds);
            if (runs() != run || !target()) return -1;
            if (partLeft < 0) {
                goesOn = true;
            } else {
                _running[i] = nullptr;
                part->stop();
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
    std::vector<Ref<Action>> _parts, _running;
};

class Repeat : public Action {
public:
    static constexpr int kForever = -1;
    Repeat(int times, Ref<Action> inner) : _times(times), _inner(std::move(inner)) {}

    void start(Node* target) override {
        Action::start(target);
        _left = _times;
        _inner->start(target);
    }
    void stop() override {
        _inner->stop();
        Action::stop();
    }
    double step(double seconds) override {
        uint32_t run = runs();
        while (_left != 0) {
            Ref<Action> inner = _inner;
            double left = inner->step(seconds);
            if (runs() != run || !target()) return -1;
            if (left < 0) return -1;
            if (_left > 0 && --_left == 0) return left;
            inner->start(target());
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
