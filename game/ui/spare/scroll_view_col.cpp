#include "game/ui/spare/scroll_view_col.h"

#include <algorithm>
#include <cmath>

void cScrollViewCol::load(int columns, Vec2 offset, Size pitch) {
    _maxCol = columns;
    _offsetPos = offset;
    _offsetDistance = pitch;
}

void cScrollViewCol::clear() {
    _items.clear();
    owner()->removeAllChildren();
}

Node* cScrollViewCol::at(int index) const {
    return index >= 0 && index < size() ? _items[size_t(index)].get() : nullptr;
}

Node* cScrollViewCol::getByIndex(int index) {
    if (index != size() || !_createItem) return at(index);
    Ref<Node> item = _createItem(index);
    if (!item) return nullptr;
    owner()->addChild(item);
    _items.push_back(item);
    return item;
}

Size cScrollViewCol::getContentSize() const {
    return {std::trunc(2 * _offsetPos.x + _offsetDistance.width * float(columns() - 1)),
            std::trunc(2 * _offsetPos.y + _offsetDistance.height * float(rows() - 1) + float(_heighExpand))};
}

void cScrollViewCol::reArrange() {
    auto* view = dynamic_cast<ScrollView*>(owner());
    if (!view) return;
    auto [width, height] = _offsetDistance;
    float top = std::max(std::trunc(2 * _offsetPos.y + height * float(rows())), view->size().height);
    for (int i = 0; i < size(); ++i) {
        float column = float(i % columns()), row = float(i / columns());
        _items[size_t(i)]->setPosition({std::trunc(_offsetPos.x + width * column),
                                        std::trunc(top - height * row - _offsetPos.y - height)});
    }
    view->setInnerSize({std::trunc(width * float(columns()) + 2 * _offsetPos.x), top});
}
