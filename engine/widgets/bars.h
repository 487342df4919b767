// What fills up: a straight bar, and a round timer.
#pragma once

#include "engine/draw/canvas.h"
#include "engine/widgets/widget.h"

class LoadingBar : public Widget {
public:
    void setPercent(float percent);  // 0 to 100, real; beyond is cut
    float percent() const { return _percent; }
    void setFromRight(bool fromRight) { _fromRight = fromRight; }
    void setPicture(const std::string& name) override;
    const std::string& picture() const override;
    void setSlice(const Insets& slice) { _slice = slice; }
    void setSliced(bool sliced) { _sliced = sliced; }  // off: the picture is cut, on: its ends stay whole

    void draw(Canvas& canvas) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    Ref<Picture> _picture;
    Insets _slice;
    float _percent = 100;
    bool _fromRight = false, _sliced = true;
};

// Uncovers its picture like a pie, clockwise from the top.
class RadialProgress : public Node {
public:
    void setPercent(float percent);
    float percent() const { return _percent; }
    void setCounterClockwise(bool reverse) { _reverse = reverse; }
    void setPicture(const std::string& name) override;
    const std::string& picture() const override;

    void draw(Canvas& canvas) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    Ref<Picture> _picture;
    float _percent = 100;
    bool _reverse = false;
};
