// Views that show a part of their content. Their children are the items: positions count from the content's
// lower left corner, and what lies outside the view is neither drawn nor touched.
#pragma once

#include "engine/widgets/panel.h"

class ScrollView : public Panel {
public:
    enum class Direction { None, Vertical, Horizontal, Both };

    ScrollView();

    void setDirection(Direction direction) { _direction = direction; }
    Direction direction() const { return _direction; }
    // Never below the view's own size. The content's upper left corner stays where it was.
    void setInnerSize(Size size);
    Size innerSize() const { return _innerSize; }
    Vec2 innerPosition() const { return childrenOffset(); }  // of the content's lower left corner
    void setInnerPosition(Vec2 position);                    // kept within the content
    void setSize(Size size) override;

    // Percent 0 is the top or the left; it is 0, too, when nothing scrolls.
    float percentVertical() const;
    float percentHorizontal() const;
    void jumpToPercentVertical(float percent);
    void jumpToPercentHorizontal(float percent);
    void scrollToPercentVertical(float percent, float seconds, bool slowDown = true);
    void scrollToPercentHorizontal(float percent, float seconds, bool slowDown = true);
    void stopScrolling();
    bool isScrolling() const;  // by finger, on its own way, or to a place

    void onScroll(std::function<void()> callback) { _scroll = std::move(callback); }
    void setBounce(bool bounce) { _bounce = bounce; }
    void setScrollable(bool scrollable) {
        _scrollable = scrollable;
    }  // by finger; children are not concerned

    void update(float seconds) override;

protected:
    friend class TouchRoute;
    // The route shows a view every finger that began inside it, whoever else holds that finger. True once it
    // drags.
    virtual bool follow(const Touch& touch);
    void moveInner(Vec2 position);
    virtual void settle(Vec2 velocity);  // the finger has left
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    Direction _direction = Direction::Vertical;
    Size _innerSize;
    std::function<void()> _scroll;
    Vec2 _velocity, _from, _to;
    float _way = 0, _wayTime = 0;
    bool _scrollable = true, _bounce = true, _dragging = false, _slowDown = true;
};

// Lines its children up and sizes its content to them.
class ListView : public ScrollView {
public:
    enum class Gravity { Start, Center, End };  // across the direction

    void setSpacing(float spacing);
    void setGravity(Gravity gravity);
    void arrange();  // by itself at the end of a tick after children came, went or changed their size
    void addChild(Node* child) override;
    using Node::addChild;
    void removeChild(Node* child) override;
    void update(float seconds) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    float _spacing = 0;
    Gravity _gravity = Gravity::Center;
    bool _arranged = false;
};

// One child a page, side by side; a swipe moves by one.
class PageView : public ScrollView {
public:
    PageView();
    int page() const { return _page; }
    void showPage(int page, bool animated = true);
    void onPage(std::function<void(int)> callback) { _turned = std::move(callback); }
    void addChild(Node* child) override;
    using Node::addChild;
    void removeChild(Node* child) override;

protected:
    void settle(Vec2 velocity) override;
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    void arrange();
    std::function<void(int)> _turned;
    int _page = 0;
};
