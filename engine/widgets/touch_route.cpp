#include "engine/scene/touch_route.h"

#include <algorithm>
#include <variant>

#include "engine/scene/heartbeat.h"
#include "engine/scene/loop.h"
#include "engine/scene/node_extras.h"
#include "engine/scene/scene.h"
#include "engine/widgets/scroll_view.h"

namespace {
constexpr float kSamePlace = 30;  // a finger doesn't come down quite where it was

struct KeyInput {
    KeyEvent event;
    bool down;
};
struct TypedInput {
    std::string text;
};

std::vector<std::variant<Touch, KeyInput, TypedInput>> s_queue;
Typist* s_typist = nullptr;
uint32_t s_lastTap = 0;  // the round of the heartbeat when a finger came down
Weak<Widget> s_lastPaid;

bool isShown(Node* node) {
    if (!node || !node->isRunning()) return false;
    for (; node; node = node->parent())
        if (!node->isVisible()) return false;
    return true;
}

void tell(TouchListener& listener, const Touch& touch) {
    auto& slot = touch.phase == TouchPhase::Moved   ? listener.moved
                 : touch.phase == TouchPhase::Ended ? listener.ended
                                                    : listener.cancelled;
    if (auto callback = slot) callback(touch);
}

void tell(MultiTouchListener& listener, std::span<const Touch> touches) {
    TouchPhase phase = touches.front().phase;
    auto& slot = phase == TouchPhase::Began   ? listener.began
                 : phase == TouchPhase::Moved ? listener.moved
                 : phase == TouchPhase::Ended ? listener.ended
                                              : listener.cancelled;
    if (auto callback = slot) callback(touches);
}
}

namespace Input {
void finger(int id, TouchPhase phase, Vec2 point) {
    s_queue.push_back(Touch{id, phase, point, point, point});
}
void key(const KeyEvent& event, bool down) {
    s_queue.push_back(KeyInput{event, down});
}
void typed(const std::string& utf8) {
    s_queue.push_back(TypedInput{utf8});
}

void setTypist(Typist* typist) {
    s_typist = typist;
}
Typist* typist() {
    return s_typist;
}
}

std::vector<TouchRoute::Finger> TouchRoute::s_fingers;
TouchRoute::Click TouchRoute::s_lastClick;

void TouchRoute::deliver() {
    auto queue = std::exchange(s_queue, {});
    for (auto& input : queue) {
        if (auto* touch = std::get_if<Touch>(&input)) {
            if (touch->phase != TouchPhase::Moved) moveGroups();
            touch->phase == TouchPhase::Began ? begin(*touch) : go(*touch);
        } else if (auto* pressed = std::get_if<KeyInput>(&input)) {
            key(pressed->event, pressed->down);
        } else if (s_typist) {
            s_typist->type(std::get<TypedInput>(input).text);
        }
    }
    moveGroups();
}

void TouchRoute::reset() {
    s_queue.clear();
    s_fingers.clear();
    s_lastClick = {};
    s_lastPaid = nullptr;
    s_typist = nullptr;
}

// Topmost first: the children before their parent, except those that lie behind it.
void TouchRoute::collect(Node& node, Vec2 point, bool reachable, std::vector<Candidate>& found) {
    if (!node._visible) return;
    auto& order = node.drawingOrder();
    bool inside = reachable && node.letsTouchThrough(point);
    auto child = order.rbegin();
    for (; child != order.rend() && (*child)->_z >= 0; ++child) collect(**child, point, inside, found);
    bool listens = node._extras && (!node._extras->touches.empty() || !node._extras->multiTouches.empty() ||
                                    !node._extras->keys.empty());
    if (listens || dynamic_cast<Widget*>(&node)) found.push_back({&node, reachable});
    for (; child != order.rend(); ++child) collect(**child, point, inside, found);
}

// Listeners may be taken off, and nodes may leave, while a finger is down.
bool TouchRoute::hears(const Node* node, auto listeners, const auto& listener) {
    return node && node->isRunning() && node->_extras && listener->enabled &&
           std::ranges::count((*node->_extras).*listeners, listener);
}

void TouchRoute::begin(const Touch& touch) {
    Touch lost = touch;  // an earlier one whose end never came
    lost.phase = TouchPhase::Cancelled;
    go(lost);
    if (!Loop::scene()) return;
    if (Typist* typist = s_typist) typist->finish();
    std::vector<Candidate> candidates;
    collect(*Loop::scene(), touch.now, true, candidates);
    Finger finger;
    finger.touch = touch;
    finger.groupsKnow = touch.now;
    finger.around = lookAround(candidates, touch.now);
    for (auto& candidate : candidates)
        if (isShown(candidate.node) && offer(finger, candidate)) break;
    for (auto& view : finger.views) view->feel(touch);
    s_fingers.push_back(std::move(finger));
    s_lastTap = Heartbeat::round();
}

std::vector<TouchRoute::Place> TouchRoute::lookAround(const std::vector<Candidate>& candidates, Vec2 point) {
    Rect near{point - Vec2{kSamePlace, kSamePlace}, {2 * kSamePlace, 2 * kSamePlace}};
    std::vector<Place> places;
    for (auto& candidate : candidates) {
        auto* widget = dynamic_cast<Widget*>(candidate.node.get());
        if (!widget || !widget->isTouchable() || !candidate.reachable) continue;
        Rect box = bounds(widget->worldTransform(), widget->touchZone());
        if (box.intersects(near))
            places.push_back({widget->isEnabled() ? widget : nullptr, box, widget->isSwallowing()});
    }
    return places;
}

// Two fingers on one button would click it twice: buy twice, open a screen twice.
bool TouchRoute::isHeld(const Widget* widget) {
    return std::ranges::any_of(
        s_fingers, [widget](auto& finger) { return std::ranges::count(finger.widgets, widget) > 0; });
}

bool TouchRoute::isMeant(const Widget* widget, Vec2 point) {
    constexpr uint32_t kSecondTap = 36, kPause = 21, kImpatience = 90;  // ticks
    if (s_lastClick.around.empty() || s_lastClick.point.distanceTo(point) >= kSamePlace) return true;
    uint32_t now = Heartbeat::round(), sinceClick = now - s_lastClick.round, sinceTap = now - s_lastTap;
    bool isSecondTap = sinceClick < kSecondTap, isHasty = sinceTap < kPause && sinceClick < kImpatience;
    if (isSecondTap && s_lastClick.isCostly) return false;
    bool isUnread = widget->isCostly() && s_lastPaid != widget;
    if (!isSecondTap && !(isHasty && isUnread)) return true;
    return (s_lastClick.inSeries && widget->isInSeries()) || wasThere(widget, point);
}

bool TouchRoute::wasThere(const Widget* widget, Vec2 point) {
    for (auto& place : s_lastClick.around) {
        if (!place.box.contains(point)) continue;
        if (place.widget == widget) return true;
        if (place.swallows) return false;
    }
    return false;
}

void TouchRoute::noteClicks(const Finger& finger) {
    std::vector<Widget*> clicked;
    for (auto& widget : finger.widgets)
        if ((widget->_click || widget->_touch) && isShown(widget) && widget->isEnabled() &&
            widget->takesClick() && widget->isHit(finger.touch.now))
            clicked.push_back(widget);
    if (clicked.empty()) return;
    auto paid = std::ranges::find_if(clicked, &Widget::isCostly);
    if (paid != clicked.end()) s_lastPaid = *paid;
    s_lastClick = {finger.around, std::ranges::any_of(clicked, &Widget::isInSeries), paid != clicked.end(),
                   finger.touch.now, Heartbeat::round()};
}

bool TouchRoute::offer(Finger& finger, const Candidate& candidate) {
    Node& node = *candidate.node;
    if (node._extras) {
        auto listeners = node._extras->touches;
        for (auto& listener : listeners) {
            bool busy = std::any_of(s_fingers.begin(), s_fingers.end(), [&](auto& other) {
                return std::any_of(other.listeners.begin(), other.listeners.end(),
                                   [&](auto& held) { return held.second == listener; });
            });
            if (busy && !listener->everyFinger) continue;
            if (!hears(&node, &Node::Extras::touches, listener) || !listener->began) continue;
            auto began = listener->began;
            if (!began(finger.touch)) continue;
            finger.listeners.emplace_back(&node, listener);
            if (listener->swallow) return true;
        }
        auto groups = node._extras ? node._extras->multiTouches : decltype(node._extras->multiTouches){};
        for (auto& group : groups) {
            if (!hears(&node, &Node::Extras::multiTouches, group)) continue;
            finger.groups.emplace_back(&node, group);
            tell(*group, {&finger.touch, 1});
        }
    }
    auto* widget = dynamic_cast<Widget*>(&node);
    if (!widget || !widget->isTouchable() || !candidate.reachable || !widget->isHit(finger.touch.now))
        return false;
    if (finger.views.empty()) followAround(finger, widget);
    if (widget->isEnabled() && !finger.stopsView && !isHeld(widget) && isMeant(widget, finger.touch.now) &&
        !dynamic_cast<ScrollView*>(widget)) {
        finger.widgets.push_back(widget);
        widget->feel(finger.touch);
    }
    return widget->isSwallowing();
}

void TouchRoute::followAround(Finger& finger, Node* touched) {
    for (Node* node = touched; node; node = node->parent()) {
        auto* view = dynamic_cast<ScrollView*>(node);
        if (!view || !view->isTouchable() || !view->isEnabled()) continue;
        finger.views.push_back(view);
        if (view->follow(finger.touch)) finger.stopsView = true;
    }
}

// The widgets inside are no longer tapped.
void TouchRoute::loseWidgets(Finger& finger) {
    Touch lost = finger.touch;
    lost.phase = TouchPhase::Cancelled;
    auto isLost = [&](auto& widget) {
        for (Node* node = widget->parent(); node; node = node->parent())
            if (node == finger.views.back()) return true;
        return false;
    };
    for (auto& widget : finger.widgets)
        if (isLost(widget)) widget->feel(lost);
    std::erase_if(finger.widgets, isLost);
}

void TouchRoute::go(const Touch& input) {
    auto found =
        std::find_if(s_fingers.begin(), s_fingers.end(), [&](auto& f) { return f.touch.id == input.id; });
    if (found == s_fingers.end()) return;
    found->touch.phase = input.phase;
    found->touch.previous = found->touch.now;
    found->touch.now = input.now;
    if (input.phase == TouchPhase::Moved && found->touch.previous == found->touch.now) return;

    // Handlers may bring in further fingers or leave the scene: work on what this one holds now.
    Finger finger = *found;
    bool isOver = input.phase != TouchPhase::Moved;
    if (isOver) s_fingers.erase(found);
    std::erase_if(finger.views, [](auto& view) { return !view->isRunning(); });
    if (!finger.views.empty() && !finger.touch.isTap()) loseWidgets(finger);

    for (size_t i = 0; i < finger.views.size(); ++i) {
        ScrollView* dragged = finger.views[i];
        if (isOver || !dragged->follow(finger.touch)) continue;
        Touch lost = finger.touch;
        lost.phase = TouchPhase::Cancelled;
        for (auto& other : finger.views)
            if (other != finger.views[i]) other->follow(lost), other->feel(lost);
        finger.views = {dragged};
        break;
    }
    if (finger.touch.phase == TouchPhase::Ended) noteClicks(finger);
    for (auto& widget : finger.widgets) {
        Touch touch = finger.touch;
        if (!isShown(widget)) touch.phase = TouchPhase::Cancelled;
        widget->feel(touch);
    }
    std::erase_if(finger.widgets, [](auto& widget) { return !isShown(widget); });
    for (auto& view : finger.views) {
        view->feel(finger.touch);
        if (isOver) view->follow(finger.touch);
    }
    for (auto& [node, listener] : finger.listeners)
        if (hears(node, &Node::Extras::touches, listener)) tell(*listener, finger.touch);
    if (isOver) {
        for (auto& [node, group] : finger.groups)
            if (hears(node, &Node::Extras::multiTouches, group)) tell(*group, {&finger.touch, 1});
        return;
    }
    found = std::find_if(s_fingers.begin(), s_fingers.end(), [&](auto& f) { return f.touch.id == input.id; });
    if (found == s_fingers.end()) return;
    found->widgets = std::move(finger.widgets);
    found->views = std::move(finger.views);
}

void TouchRoute::moveGroups() {
    std::vector<std::pair<Ref<MultiTouchListener>, std::vector<Touch>>> moves;
    for (auto& finger : s_fingers) {
        for (auto& [node, group] : finger.groups) {
            if (!hears(node, &Node::Extras::multiTouches, group)) continue;
            auto at = std::find_if(moves.begin(), moves.end(),
                                   [&group = group](auto& move) { return move.first == group; });
            if (at == moves.end()) at = moves.insert(at, {group, {}});
            at->second.push_back(finger.touch);
            at->second.back().phase = TouchPhase::Moved;
            at->second.back().previous = finger.groupsKnow;
        }
        finger.groupsKnow = finger.touch.now;
    }
    for (auto& [group, touches] : moves)
        if (std::any_of(touches.begin(), touches.end(),
                        [](auto& touch) { return touch.previous != touch.now; }))
            tell(*group, touches);
}

void TouchRoute::key(const KeyEvent& event, bool down) {
    if (Typist* typist = s_typist) {
        if (down && event.key == Key::Backspace) typist->eraseLast();
        // On release, which else would close the dialog behind the keyboard, too.
        if (!down && (event.key == Key::Enter || event.key == Key::Back)) typist->finish();
        return;
    }
    if (!Loop::scene()) return;
    std::vector<Candidate> candidates;
    collect(*Loop::scene(), {}, true, candidates);
    for (auto& candidate : candidates) {
        if (!isShown(candidate.node) || !candidate.node->_extras) continue;
        auto listeners = candidate.node->_extras->keys;
        for (auto& listener : listeners) {
            auto handler = down ? listener->pressed : listener->released;
            if (hears(candidate.node, &Node::Extras::keys, listener) && handler && handler(event)) return;
        }
    }
}
