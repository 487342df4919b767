// Fingers and keys as nodes hear of them. Points are in design units, y up.
#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/object.h"

enum class TouchPhase { Began, Moved, Ended, Cancelled };

struct Touch {
    int id = 0;  // one finger from down to up
    TouchPhase phase = TouchPhase::Began;
    Vec2 start, previous, now;

    static constexpr float kTapWay = 9;  // a finger is never quite still: this is 1.2 mm on a phone
    bool isTap() const { return start.distanceTo(now) <= kTapWay; }  // as far as one can tell yet
};

// Hears one finger at a time. `began` says whether it wants that finger; only then the other calls follow.
class TouchListener : public Object {
public:
    bool enabled = true;
    bool swallow = false;      // what lies below does not get the finger
    bool everyFinger = false;  // also those that come while it has one
    std::function<bool(const Touch&)> began;
    std::function<void(const Touch&)> moved, ended, cancelled;
};

// Hears all fingers, those that were swallowed above it left out.
class MultiTouchListener : public Object {
public:
    bool enabled = true;
    std::function<void(std::span<const Touch>)> began, moved, ended, cancelled;
};

enum class Key { Other, Back, Left, Right, Up, Down, Enter, Space, Backspace, Character };

struct KeyEvent {
    Key key = Key::Other;
    char32_t character = 0;  // for Key::Character: the lower-case sign on the key
    bool operator==(const KeyEvent&) const = default;
};

// Topmost visible node first. A handler that answers true keeps the key from those below.
class KeyListener : public Object {
public:
    bool enabled = true;
    std::function<bool(const KeyEvent&)> pressed, released;
};

// Takes what is typed on the keyboard while it is the one being edited.
class Typist {
public:
    virtual ~Typist() = default;
    virtual void type(const std::string& utf8) = 0;
    virtual void eraseLast() = 0;
    virtual void finish() = 0;  // Enter, Back, or a finger that began elsewhere
};

// From the window or from a script; the next tick hands it to the nodes.
namespace Input {
void finger(int id, TouchPhase phase, Vec2 point);  // in design units
void key(const KeyEvent& event, bool down);
void typed(const std::string& utf8);

void setTypist(Typist* typist);  // null for none; keys go to it first, then to nobody else
Typist* typist();
}
