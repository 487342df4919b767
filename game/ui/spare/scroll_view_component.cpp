#include "game/ui/spare/scroll_view_component.h"

#include <algorithm>
#include <cmath>

static Widget* copyOf(Widget* widget) {
    return widget ? static_cast<Widget*>(widget->copy()) : nullptr;
}

// --- Setup

void cScrollViewComponent::onAdd() {
    _slots.clear();
    _used = 0;
    _view = nullptr;
    _container = dynamic_cast<Widget*>(owner());
    if (auto* view = dynamic_cast<ScrollView*>(owner())) SetScrollView(view);
    if (owner()->children().empty()) return;

    Node* sample = owner()->children().front();
    if (sample->name() == "pnl_slot") {
        SetItemClone(dynamic_cast<Widget*>(sample));
    } else if (auto* root = sample->find<Widget>("root")) {
        SetItemClone(root);
        _template->setScale(sample->scaleX(), sample->scaleY());
    }
    sample->removeFromParent();
}

void cScrollViewComponent::onExit() {
    _template = nullptr;
}

void cScrollViewComponent::Init(Widget* sample, ScrollView* view) {
    SetItemClone(sample);
    SetScrollView(view);
}

void cScrollViewComponent::SetItemClone(Widget* sample) {
    _template = copyOf(sample);
}

void cScrollViewComponent::SetScrollView(ScrollView* view) {
    _view = view;
    _container = view;
    if (!view) return;
    view->setClipping(true);
    view->onScroll([self = Weak(this)] {
        if (self) self->moveSlider();
    });
}

// --- Slots

Widget* cScrollViewComponent::Add() {
    Widget* slot = _createSlot ? _createSlot() : copyOf(_template);
    if (!slot) slot = make<Widget>();
    if (_container) _container->addChild(slot);
    _slots.push_back(slot);
    return slot;
}

bool cScrollViewComponent::has(int index) {
    if (index == int(_slots.size())) Add();
    return index >= 0 && index < int(_slots.size());
}

Widget* cScrollViewComponent::GetByIndex(int index) {
    if (!has(index)) return nullptr;
    Widget* slot = _slots[size_t(index)];
    slot->setVisible(true);
    return slot;
}

Widget* cScrollViewComponent::Get() {
    return GetByIndex(_used++);
}

Widget* cScrollViewComponent::Get(int index, bool& created) {
    if (index == int(_slots.size())) created = true;
    return GetByIndex(index);
}

Widget* cScrollViewComponent::GetByTag(int tag) const {
    auto found = std::find_if(_slots.begin(), _slots.end(), [tag](auto& slot) { return slot->tag() == tag; });
    return found == _slots.end() ? nullptr : found->get();
}

void cScrollViewComponent::RemoveSlotByIndex(int index) {
    if (!has(index)) return;
    _slots[size_t(index)]->removeFromParent();
    _slots.erase(_slots.begin() + index);
    _used = std::min(_used, int(_slots.size()));
}

void cScrollViewComponent::Reset() {
    _used = 0;
    for (auto& slot : _slots) slot->setVisible(false);
}

void cScrollViewComponent::RemoveAllChild() {
    _used = 0;
    _slots.clear();
    if (_container) _container->removeAllChildren();
}

// --- Arrangement

static Size scaledSize(const Node& node) {
    return {node.size().width * node.scaleX(), node.size().height * node.scaleY()};
}

static bool hangsFromTop(const Node& node) {
    return node.anchor() == Vec2{0, 1};
}

void cScrollViewComponent::RearrangeLimitCol(int limit) {
    if (_used == 0) return UpdateContainerSize({});
    int columns = limit < 1 ? _used : std::min(_used, limit);
    Size content;
    for (int i = 0; i < columns; ++i) content.width += scaledSize(*_slots[size_t(i)]).width;
    for (int i = 0; i < _used; i += columns) content.height += scaledSize(*_slots[size_t(i)]).height;
    UpdateContainerSize(content);
    float top = GetScrollviewContentSize().height;
    for (int i = 0; i < _used; ++i) {
        Widget& slot = *_slots[size_t(i)];
        Size size = scaledSize(slot);
        int row = i / columns + (hangsFromTop(slot) ? 0 : 1);
        slot.setPosition({size.width * float(i % columns), top - size.height * float(row)});
    }
}

void cScrollViewComponent::RearrangeLimitRow(int limit) {
    if (_used == 0) return UpdateContainerSize({});
    int rows = limit < 1 ? _used : std::min(_used, limit);
    Size content;
    int whole = 0;
    for (int i = 0; i < _used; ++i) {
        Widget& slot = *_slots[size_t(i)];
        if (i < rows) content.height += slot.size().height * slot.scaleY();
        if (i % rows == 0) content.width += slot.size().width * slot.scaleY();
        whole = int(float(whole) + scaledSize(slot).width);
    }
    UpdateContainerSize(content);
    float top = GetScrollviewContentSize().height;
    float left =
        _typeAlignment == 1 ? std::max(0.f, std::trunc((GetScrollviewSize().width - float(whole)) / 2)) : 0;
    constexpr int kFirst = 1989, kSecond = 1988;
    auto turnOf = [](const Node& slot) { return slot.tag() == kFirst ? 0 : slot.tag() == kSecond ? 1 : 2; };
    std::vector<float> heights(size_t((_used + rows - 1) / rows), top);  // where each column has come to
    for (int turn = 0; turn < 3; ++turn) {
        for (int i = 0; i < _used; ++i) {
            Widget& slot = *_slots[size_t(i)];
            if (!slot.isVisible() || turnOf(slot) != turn) continue;
            Size size = scaledSize(slot);
            float& y = heights[size_t(i / rows)];
            float above = std::exchange(y, y - size.height);
            slot.setPosition({left + size.width * float(i / rows), hangsFromTop(slot) ? above : y});
        }
    }
}

// --- The view

void cScrollViewComponent::UpdateContainerSize(Size size) {
    if (_view)
        _view->setInnerSize(size);
    else if (_container)
        _container->setSize(size);
}

Size cScrollViewComponent::GetScrollviewSize() const {
    return _container ? _container->size() : Size{};
}

Size cScrollViewComponent::GetScrollviewContentSize() const {
    return _view ? _view->innerSize() : GetScrollviewSize();
}

Size cScrollViewComponent::GetSlotSize() const {
    return _template ? _template->size() : Size{};
}

void cScrollViewComponent::jumpToPercentHorizontal(float percent) {
    if (_view) _view->jumpToPercentHorizontal(percent);
}

void cScrollViewComponent::jumpToPercentVertical(float percent) {
    if (_view) _view->jumpToPercentVertical(percent);
}

void cScrollViewComponent::ScrollToVertical(int index) {
    if (!_view) return;
    float offset = GetSlotSize().height * float(index > 0 ? index + 1 : index);
    jumpToPercentVertical(std::trunc(offset * 100 / _view->innerSize().height));
}

void cScrollViewComponent::SetDirection(ScrollView::Direction direction) {
    if (_view) _view->setDirection(direction);
}

void cScrollViewComponent::SetGravity(ListView::Gravity gravity) {
    if (auto* list = dynamic_cast<ListView*>(_view.get())) list->setGravity(gravity);
}

void cScrollViewComponent::setClippingEnabled(bool clipping) {
    if (_view) _view->setClipping(clipping);
}

void cScrollViewComponent::SetVisible(bool visible) {
    if (_container) _container->setVisible(visible);
}

void cScrollViewComponent::SetPosition(Vec2 position) {
    if (_container) _container->setPosition(position);
}

void cScrollViewComponent::SetTouchEnable(bool enable) {
    if (_container) _container->setTouchable(enable);
}

void cScrollViewComponent::moveSlider() {
    if (!_view || !_scrollSlider || !_scrollSlider->node) return;
    float room = _view->innerSize().width - _view->size().width;
    if (room <= 0) return;
    float percent = std::trunc(-_view->innerPosition().x * 100 / room);
    _scrollSlider->node->setPosition(_scrollSlider->origin +
                                     Vec2{_scrollSlider->size.width * percent / 100, 0});
}
