// What a node does over time: run(...) hands an action to a node, the tick moves it on.
//
// An action can be kept and run again, also as a part of another one. Its first step shows t = 0, its last
// exactly t = 1. One without duration ends in the next tick, never inside run(...).
#pragma once

#include <functional>
#include <initializer_list>
#include <vector>

#include "engine/base/ease.h"
#include "engine/base/geometry.h"
#include "engine/base/object.h"

class Node;

class Action : public Object {
public:
    static constexpr int kNoTag = -1;

    Node* target() const { return _target; }
    int tag() const { return _tag; }
    void setTag(int tag) { _tag = tag; }

    // Whoever steps an action starts it first, and stops it when it won't go on.
    virtual void start(Node* target) {
        _target = target;
        ++_runs;
    }
    virtual void stop() { _target = nullptr; }
    // Tells a run from a later one of the same object: callbacks may start anew what is just being stepped.
    uint32_t runs() const { return _runs; }

    // Moves on by some seconds. Returns what is left of them once the action has ended, else a negative
    // number.
    virtual double step(double seconds) = 0;

    virtual Ref<Action> copy() const = 0;
    virtual Ref<Action> reverse() const { return copy(); }

protected:
    // Ticks add up to durations only almost: 15 · 1/60 may stay a hair below 0.25.
    static constexpr double kHair = 1e-6;

private:
    Node* _target = nullptr;  // runs only while the node lives
    int _tag = kNoTag;
    uint32_t _runs = 0;
};

// Something that happens between t = 0 and t = 1. Subclasses say what in update(t).
class IntervalAction : public Action {
public:
    explicit IntervalAction(double duration = 0) : _duration(duration) {}

    double duration() const { return _duration; }
    void setDuration(double seconds) { _duration = seconds; }
    double elapsed() const { return _elapsed; }
    bool isDone() const;

    void start(Node* target) override;
    double step(double seconds) final;
    virtual void update(float t) = 0;

private:
    friend class EaseAction;
    double _duration;
    double _elapsed = -1;  // below 0: the first step is still to come
};

namespace act {
// New actions. Keep one in a Ref<Action> to run it again.
using Actions = std::initializer_list<Ref<Action>>;

Action* delay(float seconds);
Action* call(std::function<void()> callback);
Action* show();
Action* hide();
Action* removeSelf();  // from the parent

IntervalAction* moveTo(float seconds, Vec2 position);
IntervalAction* moveBy(float seconds, Vec2 way);
IntervalAction* scaleTo(float seconds, float scale);
IntervalAction* scaleTo(float seconds, float scaleX, float scaleY);
IntervalAction* rotateTo(float seconds, float degrees);
IntervalAction* rotateBy(float seconds, float degrees);
IntervalAction* fadeTo(float seconds, uint8_t opacity);
IntervalAction* fadeIn(float seconds);
IntervalAction* fadeOut(float seconds);
IntervalAction* jumpTo(float seconds, Vec2 position, float height, int jumps = 1);
IntervalAction* jumpBy(float seconds, Vec2 way, float height, int jumps = 1);
IntervalAction* bezierTo(float seconds, Vec2 control1, Vec2 control2, Vec2 position);

IntervalAction* ease(Ease ease, Ref<IntervalAction> action);

Action* sequence(Actions actions);
Action* sequence(std::vector<Ref<Action>> actions);
Action* together(Actions actions);  // ends with the longest
Action* repeat(int times, Ref<Action> action);
Action* forever(Ref<Action> action);
}
