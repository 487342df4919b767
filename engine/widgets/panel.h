// A touchable area with a background of its own, which may clip what it holds.
#pragma once

#include "engine/widgets/image_view.h"

class Panel : public ImageView {
public:
    void setClipping(bool clipping) { _clipping = clipping; }
    void setBackground(Color color) { _background = color; }  // lies below the picture; alpha 0 for none

    bool letsTouchThrough(Vec2 world) const override;
    void draw(Canvas& canvas) override;
    void visit(Canvas& canvas) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    Color _background{0, 0, 0, 0};
    bool _clipping = false;
};
