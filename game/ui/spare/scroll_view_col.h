// Keeps the items of a scroll view and lays them out in columns.
#pragma once

#include <functional>
#include <vector>

#include "engine/widgets/scroll_view.h"

class cScrollViewCol : public Component {
public:
    std::function<Node*(int)> _createItem;

    void load(int columns, Vec2 offset, Size pitch);

    // To show a list anew: clear(), getByIndex(0), (1) and so on, which makes them, then reArrange().
    void clear();
    int size() const { return int(_items.size()); }
    Node* at(int index) const;    // null when there is none
    Node* getByIndex(int index);  // the one after the last is made
    void reArrange();
    Size getContentSize() const;

    int getMaxCol() const { return _maxCol; }
    void setMaxCol(int columns) { _maxCol = columns; }
    int getHeighExpand() const { return _heighExpand; }
    void setHeighExpand(int height) { _heighExpand = height; }  // counts for getContentSize alone
    Vec2 getOffsetPos() const { return _offsetPos; }
    void setOffsetPos(Vec2 offset) { _offsetPos = offset; }  // free space on both sides
    Size getOffsetDistance() const { return _offsetDistance; }
    void setOffsetDistance(Size pitch) { _offsetDistance = pitch; }  // from one item to the next

private:
    int columns() const { return std::max(1, _maxCol); }
    int rows() const { return (size() + columns() - 1) / columns(); }

    std::vector<Ref<Node>> _items;
    int _maxCol = 1, _heighExpand = 0;
    Vec2 _offsetPos;
    Size _offsetDistance;
};
