#include "game/ui/spare/combo_box.h"

void cComboBox::onAdd() {
    _lblTitle = owner()->find<Text>("lblTitle");
    auto wire = [this](const char* name, int step) {
        auto* button = owner()->find<Widget>(name);
        if (button)
            button->onClick([self = Weak(this), step] {
                if (self) self->setIndex(self->_index + step);
            });
        return button;
    };
    _btnLeft = wire("btnLeft", -1);
    _btnRight = wire("btnRight", 1);
}

void cComboBox::setValues(std::vector<std::string> values) {
    _values = std::move(values);
    setIndex(0);
}

void cComboBox::setIndex(int index) {
    if (index < 0 || index >= int(_values.size())) return;
    _index = index;
    owner()->setTag(index);
    if (_lblTitle) _lblTitle->setText(_values[size_t(index)]);
    if (_btnLeft) _btnLeft->setEnabled(index != 0);
    if (_btnRight) _btnRight->setEnabled(index != int(_values.size()) - 1);
}
