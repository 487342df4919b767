// A picture to press, with one look each for resting, pressed and not bright. Its children move down with it
// while it is pressed.
#pragma once

#include "engine/widgets/image_view.h"

class Button : public ImageView {
public:
    Button();

    // Without a pressed picture the normal one stays, without a dull one it turns grey.
    void setPictures(const std::string& normal, const std::string& pressed, const std::string& dull);
    void setPressedShift(float units) { _pressedShift = units; }  // how far the children sink

    void draw(Canvas& canvas) override;

protected:
    void onPressedChanged() override;
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    Ref<Picture> _pressedPicture, _dullPicture;
    float _pressedShift = 0;
};
