#include "engine/widgets/text_field.h"

#include <cmath>

#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/draw/canvas.h"
#include "engine/services/device.h"

TextField::TextField() {
    setTouchable(true);
    setOverflow(Overflow::Shrink);
}

void TextField::setPlaceholder(const std::string& text, Color color) {
    _placeholder = text;
    _placeholderColor = color;
    show();
}

void TextField::setValue(const std::string& text) {
    _value = text;
    show();
}

void TextField::onExit() {
    edit(false);
    Text::onExit();
}

void TextField::onFinger(const Touch& touch) {
    if (touch.phase == TouchPhase::Ended && isEnabled()) edit(true);
}

void TextField::type(const std::string& utf8) {
    std::u32string characters = decodeUtf8(_value);
    for (char32_t character : decodeUtf8(utf8))
        if (character >= U' ' && (!_maxLength || int(characters.size()) < _maxLength))
            characters += character;
    change(characters);
}

void TextField::eraseLast() {
    std::u32string characters = decodeUtf8(_value);
    if (characters.empty()) return;
    characters.pop_back();
    change(characters);
}

void TextField::change(const std::u32string& characters) {
    setValue(encodeUtf8(characters));
    if (auto callback = _edit) callback();
}

void TextField::finish() {
    edit(false);
}

void TextField::edit(bool editing) {
    if (_editing == editing) return;
    _editing = editing;
    if (Typist* other = Input::typist(); editing && other) other->finish();
    Input::setTypist(editing ? this : nullptr);
    Device::get().showKeyboard(editing, bounds(worldTransform(), {{}, size()}));
    show();
}

void TextField::show() {
    if (_value.empty() && !_editing)
        setMarkedText(
            format("#%02X%02X%02X#", _placeholderColor.r, _placeholderColor.g, _placeholderColor.b) +
            _placeholder);
    else
        setText(_value);
}

void TextField::draw(Canvas& canvas) {
    Text::draw(canvas);
    bool isLit = std::fmod(Clock::steadySeconds(), 1.0) < 0.5;
    if (_editing && isLit) canvas.fill(caret(), textColor());
}

Ref<Node> TextField::newOfSameKind() const {
    return makeRef<TextField>();
}

void TextField::copyFrom(const Node& other) {
    Text::copyFrom(other);
    auto& field = static_cast<const TextField&>(other);
    _value = field._value;
    _placeholder = field._placeholder;
    _placeholderColor = field._placeholderColor;
    _maxLength = field._maxLength;
}
