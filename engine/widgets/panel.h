// A touchable area with a background of its own, which may clip what it holds.
#pragma once

#include "engine/draw/canvas.h"
#include "engine/widgets/widget.h"

class Panel : public Widget {
public:
    void setClipping(bool clipping) { _clipping = clipping; }
    bool isClipping() const { return _clipping; }
    void setBackground(Color color) { _background = color; }  // alpha 0 for none
    void setPicture(const std::string& name) override;
    const std::string& picture() const override;
    void setSlice(const Insets& slice) { _slice = slice; }

    bool letsTouchThrough(Vec2 world) const override;
    void draw(Canvas& canvas) override;
    void visit(Canvas& canvas) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    Ref<Picture> _picture;
    Insets _slice;
    Color _background{0, 0, 0, 0};
    bool _clipping = false;
};
