// Views that show a part of their content. Their children are the items: positions count from the content's
// lower left corner, and what lies outside the view is neither drawn nor touched. Touch off stops the
// dragging, not the children.
#pragma once

#include "engine/widgets/panel.h"

class ScrollView : public Panel {
public:
    enum class Direction { None, Vertical, Horizontal, Both };

    ScrollView();

    void setDirection(Direction direction) { _direction = direction; }
    Direction direction() const { return _direction; }
    void setSize(Size size) override;
    // Never below the view's own size. The content's upper left corner stays where it was.
    void setInnerSize(Size size);
    Size innerSize();
    Vec2 innerPosition() const { return childrenOffset(); }  // of the content's lower left corner
    void setInnerPosition(Vec2 position);                    // kept within the content

    // Percent 0 is the top or the left; it is 0, too, when nothing scrolls.
    float percentVertical();
    float percentHorizontal();
    void jumpToPercentVertical(float percent);
    void jumpToPercentHorizontal(float percent);
    void scrollToPercentVertical(float percent, float seconds, bool slowDown = true);
    void scrollToPercentHorizontal(float percent, float seconds, bool slowDown = true);
    void stopScrolling();
    bool isScrolling() const;  // by finger, or on its own way

    void onScroll(std::function<void()> callback) { _scroll = std::move(callback); }
    void setBounce(bool bounce) { _bounce = bounce; }

protected:
    friend class TouchRoute;
    // Shown every finger that began inside, whoever else holds it. True when it stops the gliding content,
    // and once it drags it.
    bool follow(const Touch& touch);
    virtual void settle(Vec2 velocity);  // the finger has left; units a second
    void glideTo(Vec2 place, float seconds, bool slowDown);
    virtual void arrange() {}  // brings the inner size up to date, where the items decide it
    bool takesClick() const override { return !_dragging; }
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    void place(Vec2 position);
    bool isGliding() const;
    Vec2 kept(Vec2 position) const;
    Vec2 alongDirection(Vec2 way) const;
    Vec2 dragSpeed();  // units a second; none when the finger has come to rest

    Direction _direction = Direction::Vertical;
    struct TracePoint {
        uint32_t tick;
        double seconds;  // a long frame is one tick, too
        Vec2 place;
    };

    Size _innerSize, _askedInnerSize;
    Vec2 _goal;  // of the last glide
    std::function<void()> _scroll;
    std::vector<TracePoint> _trace;  // where the content was during the drag
    bool _bounce = true, _dragging = false;
};

// Lines its visible children up and sizes its content to them.
class ListView : public ScrollView {
public:
    enum class Gravity { Start, Center, End };  // across the direction

    ListView();
    void setSpacing(float spacing) { _spacing = spacing; }
    void setGravity(Gravity gravity) { _gravity = gravity; }
    void arrange() override;  // happens by itself in each tick, and before anything asks for the inner size
    void update(float seconds) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    float _spacing = 0;
    Gravity _gravity = Gravity::Center;
};

// One child a page, side by side; a swipe moves by one.
class PageView : public ScrollView {
public:
    PageView();
    int page() const { return _page; }
    void showPage(int page, bool animated = true);
    void arrange() override;
    void update(float seconds) override;

protected:
    void settle(Vec2 velocity) override;
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    int _page = 0;
};
