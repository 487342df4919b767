// A textured ribbon behind a moving node, fading towards its end.
#pragma once

#include <deque>

#include "engine/draw/canvas.h"
#include "engine/scene/node.h"

class Trail : public Node {
public:
    // `seconds`: how long a place stays; `width` in design units.
    bool init(const std::string& picture, float seconds, float width);

    void follow(Node* node) {
        _followed = node;
    }  // its world position; the trail ends by itself when it is gone
    void setBlend(Blend blend) { _blend = blend; }
    void clear() { _points.clear(); }

    void update(float seconds) override;
    void draw(Canvas& canvas) override;

private:
    struct Point {
        Vec2 place;
        float age;
    };
    Ref<Picture> _picture;
    Weak<Node> _followed;
    std::deque<Point> _points;  // newest first, in this node's space
    float _seconds = 0, _width = 0;
    Blend _blend = Blend::Normal;
};
