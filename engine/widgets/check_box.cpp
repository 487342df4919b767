#include "engine/widgets/check_box.h"

CheckBox::CheckBox() {
    setTouchable(true);
}

void CheckBox::setPictures(const std::string& off, const std::string& on) {
    _off = off;
    _on = on;
    setSelected(_selected);
}

void CheckBox::setSelected(bool selected) {
    _selected = selected;
    setPicture(selected ? _on : _off);
}

void CheckBox::click() {
    Ref<CheckBox> alive(this);
    setSelected(!_selected);
    if (auto callback = _change) callback(_selected);
    ImageView::click();
}

Ref<Node> CheckBox::newOfSameKind() const {
    return makeRef<CheckBox>();
}

void CheckBox::copyFrom(const Node& other) {
    ImageView::copyFrom(other);
    auto& box = static_cast<const CheckBox&>(other);
    _off = box._off;
    _on = box._on;
    _selected = box._selected;
}
