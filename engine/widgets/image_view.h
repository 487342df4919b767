// A picture that fingers can reach and that may be stretched to any size. It is grey while it is not bright.
#pragma once

#include "engine/draw/canvas.h"
#include "engine/widgets/widget.h"

class ImageView : public Widget {
public:
    static ImageView* create(const std::string& picture);

    void setPicture(const std::string& name) override;  // takes its size, unless one was set
    const std::string& picture() const override;
    void setSize(Size size) override;
    void setSlice(const Insets& slice) { _slice = slice; }  // corners that keep their size
    const Insets& slice() const { return _slice; }

    void draw(Canvas& canvas) override;

protected:
    const Picture* shown() const { return _picture; }  // null at first
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    Ref<Picture> _picture;
    Insets _slice;
    bool _ownSize = false;
};
