// A textured ribbon behind a moving node, narrow and faded at its end.
#pragma once

#include <deque>

#include "engine/draw/canvas.h"
#include "engine/scene/node.h"

class Trail : public Node {
public:
    // `seconds`: how long a place stays; `width` in design units.
    bool init(const std::string& picture, float seconds, float width);

    // The ribbon hangs on this node's own place. Following, it moves there with the other node by itself, and
    // removes itself once that has gone and the last of the ribbon has faded.
    void follow(Node* node);
    void setFade(float end, float start) { _fade = {end, start}; }  // opacity, 0 to 1
    void setBlend(Blend blend) { _blend = blend; }
    void clear() { _points.clear(); }

    void update(float seconds) override;
    void draw(Canvas& canvas) override;

private:
    struct Point {
        Vec2 place;
        float age;
    };
    struct Fade {
        float end = 0, start = 1;
    };
    Ref<Picture> _picture;
    Weak<Node> _followed;
    bool _following = false;
    std::deque<Point> _points;  // newest first, in the parent's space
    float _seconds = 0, _width = 0;
    Fade _fade;
    Blend _blend = Blend::Normal;
};
