#include "engine/widgets/scroll_view.h"

#include <algorithm>

#include "engine/base/clock.h"
#include "engine/scene/heartbeat.h"

namespace {
constexpr int kGlideTag = -329;
constexpr float kSlowdown = 0.95f;  // of the speed that is left after each tick
constexpr float kStill = 10;        // units a second
constexpr uint32_t kThrow = 6;      // the last ticks of a drag decide its speed
constexpr float kAtOnce = 3;        // ticks that a flick counts as when a long frame brings all of it at once
constexpr float kPageSeconds = 0.25f;

float percentOf(float scrolled, float room) {
    return room > 0 ? std::clamp(scrolled / room * 100, 0.f, 100.f) : 0;
}

float sizeAlong(const Node& node, bool vertical) {
    return vertical ? node.size().height * std::abs(node.scaleY())
                    : node.size().width * std::abs(node.scaleX());
}

// Puts a child's lower left corner there, wherever its anchor is.
void placeCorner(Node& node, Vec2 corner) {
    node.setPosition(corner +
                     Vec2{node.anchor().x * sizeAlong(node, false), node.anchor().y * sizeAlong(node, true)});
}
}

ScrollView::ScrollView() {
    setTouchable(true);
    setClipping(true);
}

void ScrollView::setSize(Size size) {
    float grown = size.height - this->size().height;
    Panel::setSize(size);
    setChildrenOffset(childrenOffset() + Vec2{0, grown});  // the content hangs on the upper edge
    setInnerSize(_askedInnerSize);
    setChildrenOffset(kept(childrenOffset()));
}

void ScrollView::setInnerSize(Size size) {
    _askedInnerSize = size;
    Size inner{std::max(size.width, this->size().width), std::max(size.height, this->size().height)};
    if (inner == _innerSize) return;  // a finger may have pulled it beyond the edge
    float grown = inner.height - _innerSize.height;
    _innerSize = inner;
    setChildrenOffset(kept(childrenOffset() - Vec2{0, grown}));
}

Size ScrollView::innerSize() {
    arrange();
    return _innerSize;
}

Vec2 ScrollView::kept(Vec2 position) const {
    return {std::clamp(position.x, size().width - _innerSize.width, 0.f),
            std::clamp(position.y, size().height - _innerSize.height, 0.f)};
}

Vec2 ScrollView::alongDirection(Vec2 way) const {
    bool x = _direction == Direction::Horizontal || _direction == Direction::Both;
    bool y = _direction == Direction::Vertical || _direction == Direction::Both;
    return {x ? way.x : 0, y ? way.y : 0};
}

void ScrollView::place(Vec2 position) {
    if (position == childrenOffset()) return;
    setChildrenOffset(position);
    if (auto callback = _scroll) callback();
}

void ScrollView::setInnerPosition(Vec2 position) {
    arrange();
    place(kept(position));
}

float ScrollView::percentVertical() {
    float room = innerSize().height - size().height;
    return percentOf(childrenOffset().y + room, room);
}

float ScrollView::percentHorizontal() {
    return percentOf(-childrenOffset().x, innerSize().width - size().width);
}

void ScrollView::jumpToPercentVertical(float percent) {
    scrollToPercentVertical(percent, 0, false);
}
void ScrollView::jumpToPercentHorizontal(float percent) {
    scrollToPercentHorizontal(percent, 0, false);
}

void ScrollView::scrollToPercentVertical(float percent, float seconds, bool slowDown) {
    float room = innerSize().height - size().height;
    glideTo({childrenOffset().x, room * (percent / 100 - 1)}, seconds, slowDown);
}

void ScrollView::scrollToPercentHorizontal(float percent, float seconds, bool slowDown) {
    float room = innerSize().width - size().width;
    glideTo({-room * percent / 100, childrenOffset().y}, seconds, slowDown);
}

void ScrollView::stopScrolling() {
    _trace.clear();
    stopActions(kGlideTag);
}

bool ScrollView::isScrolling() const {
    return _dragging || isActing(kGlideTag);
}

// --- By finger

// What hardly moves any more can be tapped.
bool ScrollView::isGliding() const {
    constexpr float kHardly = 5;
    return isActing(kGlideTag) && _goal.distanceTo(childrenOffset()) > kHardly;
}

bool ScrollView::follow(const Touch& touch) {
    switch (touch.phase) {
        case TouchPhase::Began: {
            bool wasGliding = isGliding();
            stopScrolling();
            _dragging = false;
            return wasGliding;
        }
        case TouchPhase::Moved: {
            if (!_dragging && alongDirection(touch.now - touch.start).length() <= Touch::kTapWay)
                return false;
            if (!std::exchange(_dragging, true)) stopScrolling();  // another finger has thrown it
            arrange();
            Vec2 way = alongDirection(toNode(touch.now) - toNode(touch.previous));
            _trace.push_back({Heartbeat::round(), Clock::steadySeconds(), childrenOffset()});
            Vec2 goal = childrenOffset() + way, inside = kept(goal);
            place(_bounce ? inside + (goal - inside) / 2 : inside);
            return true;
        }
        default:
            if (!std::exchange(_dragging, false) && isActing(kGlideTag)) return false;  // a click has sent it
            settle(touch.phase == TouchPhase::Ended ? dragSpeed() : Vec2{});
            return false;
    }
}

Vec2 ScrollView::dragSpeed() {
    uint32_t now = Heartbeat::round();
    std::erase_if(_trace, [&](auto& point) { return now - point.tick > kThrow; });
    if (_trace.empty()) return {};
    const TracePoint& first = _trace.front();
    auto passed = float((Clock::steadySeconds() - first.seconds) * 60);
    float ticks = now == first.tick ? kAtOnce : std::max(float(now - first.tick), passed);
    return (childrenOffset() - first.place) * 60 / ticks;
}

void ScrollView::settle(Vec2 velocity) {
    Vec2 inside = kept(childrenOffset());
    if (inside != childrenOffset()) return glideTo(inside, 0.3f, true);
    if (velocity.length() < kStill) return;
    // The way until friction has eaten the speed, cut at the content's edge.
    Vec2 way = velocity / 60 / (1 - kSlowdown);
    glideTo(kept(inside + way), 0.8f, true);
}

namespace {
class Glide : public IntervalAction {
public:
    Glide(float seconds, Vec2 from, Vec2 to, std::function<void(Vec2)> place)
        : IntervalAction(seconds), _from(from), _to(to), _place(std::move(place)) {}
    void update(float t) override { _place(t == 1 ? _to : _from + (_to - _from) * t); }
    Ref<Action> copy() const override { return makeRef<Glide>(float(duration()), _from, _to, _place); }

private:
    Vec2 _from, _to;
    std::function<void(Vec2)> _place;
};
}

void ScrollView::glideTo(Vec2 goal, float seconds, bool slowDown) {
    stopScrolling();
    goal = kept(goal);
    if (seconds <= 0) return place(goal);
    _goal = goal;
    IntervalAction* glide = make<Glide>(seconds, childrenOffset(), goal, [this](Vec2 at) { place(at); });
    run(slowDown ? act::ease(Ease::CubicOut, glide) : glide, kGlideTag);
}

Ref<Node> ScrollView::newOfSameKind() const {
    return makeRef<ScrollView>();
}

void ScrollView::copyFrom(const Node& other) {
    Panel::copyFrom(other);
    auto& view = static_cast<const ScrollView&>(other);
    _direction = view._direction;
    _innerSize = view._innerSize;
    _askedInnerSize = view._askedInnerSize;
    _bounce = view._bounce;
}

// --- ListView

ListView::ListView() {
    setUpdating(true);
}

void ListView::update(float seconds) {
    ScrollView::update(seconds);
    arrange();
}

void ListView::arrange() {
    bool vertical = direction() != Direction::Horizontal;
    float length = 0;
    for (auto& child : children())
        if (child->isVisible()) length += sizeAlong(*child, vertical) + (length > 0 ? _spacing : 0);
    setInnerSize(vertical ? Size{size().width, length} : Size{length, size().height});

    float inner = vertical ? size().height : size().width;
    float at = vertical ? std::max(length, inner) : 0;  // from the top, or from the left
    float across = vertical ? size().width : size().height;
    for (auto& child : children()) {
        if (!child->isVisible()) continue;
        float room = across - sizeAlong(*child, !vertical);
        bool atStart = (_gravity == Gravity::Start) == vertical;  // the start of a row is its top
        float side = _gravity == Gravity::Center ? room / 2 : atStart ? 0 : room;
        float own = sizeAlong(*child, vertical);
        placeCorner(*child, vertical ? Vec2{side, at - own} : Vec2{at, side});
        at += vertical ? -own - _spacing : own + _spacing;
    }
}

Ref<Node> ListView::newOfSameKind() const {
    return makeRef<ListView>();
}

void ListView::copyFrom(const Node& other) {
    ScrollView::copyFrom(other);
    _spacing = static_cast<const ListView&>(other)._spacing;
    _gravity = static_cast<const ListView&>(other)._gravity;
}

// --- PageView

PageView::PageView() {
    setDirection(Direction::Horizontal);
    setUpdating(true);
}

void PageView::update(float seconds) {
    ScrollView::update(seconds);
    arrange();
}

void PageView::arrange() {
    float x = 0;
    for (auto& child : children()) {
        placeCorner(*child, {x, 0});
        x += size().width;
    }
    setInnerSize({x, size().height});
}

void PageView::showPage(int page, bool animated) {
    arrange();
    page = std::clamp(page, 0, std::max(0, int(children().size()) - 1));
    _page = page;
    glideTo({-page * size().width, 0}, animated ? kPageSeconds : 0, true);
}

void PageView::settle(Vec2 velocity) {
    float moved = -innerPosition().x / size().width - float(_page);
    int step = moved > 0.5f || (moved > 0.05f && velocity.x < -100)    ? 1
               : moved < -0.5f || (moved < -0.05f && velocity.x > 100) ? -1
                                                                       : 0;
    showPage(_page + step);
}

Ref<Node> PageView::newOfSameKind() const {
    return makeRef<PageView>();
}
void PageView::copyFrom(const Node& other) {
    ScrollView::copyFrom(other);
}
