// A node that shows one picture, and is as large as it.
#pragma once

#include "engine/draw/canvas.h"
#include "engine/scene/node.h"

class Sprite : public Node {
public:
    static Sprite* create(const std::string& picture);

    Sprite();
    void setPicture(const std::string& name) override;
    const std::string& picture() const override;
    void setBlend(Blend blend) { _blend = blend; }
    // Shows this part instead of the whole, in design units from the picture's upper left. With `repeat` the
    // picture goes on beyond its edges (single files only).
    void setPictureRect(const Rect& part, bool repeat = false);

    void draw(Canvas& canvas) override;

protected:
    const Picture* shown() const { return _picture; }  // null at first
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    Ref<Picture> _picture;
    Rect _part;  // from the picture's lower left
    Blend _blend = Blend::Normal;
};
