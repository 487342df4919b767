#include "engine/widgets/button.h"

Button::Button() {
    setTouchable(true);
}

void Button::setPictures(const std::string& normal, const std::string& pressed, const std::string& dull) {
    setPicture(normal);
    _pressedPicture = pressed.empty() ? nullptr : Pictures::get(pressed);
    _dullPicture = dull.empty() ? nullptr : Pictures::get(dull);
}

void Button::draw(Canvas& canvas) {
    const Picture* look = !isBright() ? _dullPicture.get() : isPressed() ? _pressedPicture.get() : nullptr;
    if (!look) return ImageView::draw(canvas);
    canvas.picture(*look, {{}, size()}, slice());
}

void Button::onPressedChanged() {
    setChildrenOffset({0, isPressed() ? -_pressedShift : 0});
}

Ref<Node> Button::newOfSameKind() const {
    return makeRef<Button>();
}

void Button::copyFrom(const Node& other) {
    ImageView::copyFrom(other);
    auto& button = static_cast<const Button&>(other);
    _pressedPicture = button._pressedPicture;
    _dullPicture = button._dullPicture;
    _pressedShift = button._pressedShift;
    setChildrenOffset({});  // the copy is not pressed
}
