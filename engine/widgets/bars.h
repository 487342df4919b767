// What fills up: a straight bar, and a round timer.
#pragma once

#include "engine/widgets/image_view.h"
#include "engine/widgets/sprite.h"

class LoadingBar : public ImageView {
public:
    void setPercent(float percent);  // 0 to 100, real; beyond is cut
    float percent() const { return _percent; }
    void setFromRight(bool fromRight) { _fromRight = fromRight; }
    void setSliced(bool sliced) { _sliced = sliced; }  // off: the picture is cut, on: its ends stay whole

    void draw(Canvas& canvas) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    float _percent = 100;
    bool _fromRight = false, _sliced = true;
};

// Uncovers its picture like a pie, clockwise from the top.
class RadialProgress : public Sprite {
public:
    void setPercent(float percent);
    float percent() const { return _percent; }
    void setCounterClockwise(bool reverse) { _reverse = reverse; }

    void draw(Canvas& canvas) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    float _percent = 100;
    bool _reverse = false;
};
