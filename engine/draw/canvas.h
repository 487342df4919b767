// What nodes draw on. Neighbouring quads with the same texture, blending and shader go out in one batch.
#pragma once

#include <span>

#include "engine/base/geometry.h"
#include "engine/draw/picture.h"

class Shader;

enum class Blend : uint8_t { Normal, Additive };

struct Vertex {
    Vec2 position;  // in the node's space
    Vec2 texture;   // from (0, 0) upper left to (1, 1)
    Color color;
};

class Canvas {
public:
    // --- For a node's draw(): all in that node's space, in its colour and opacity
    void picture(const Picture& picture, const Rect& area);
    void picture(const Picture& picture, const Rect& area, const Insets& slice);  // corners keep their size
    void fill(const Rect& area, Color color);
    void triangles(Texture* texture, std::span<const Vertex> corners);  // three each; null = plain colour
    void line(Vec2 from, Vec2 to, float width, Color color);
    void setBlend(Blend blend);
    void setShader(Shader* shader);  // null = the usual one

    // --- For a node's visit()
    // Enters a node's space: transform, colour, opacity and greyness apply until leave().
    void enter(const Affine& transform, Color tint);
    void leave();
    void setGrey(bool grey);
    const Affine& transform() const;  // into the world
    // What is drawn between begin and end shows only inside the shape.
    void beginClip(const Rect& area);
    void endClip();
    void beginStencil(bool inverted, float alphaThreshold);  // then draw the shape,
    void useStencil();                                       // then what it clips,
    void endStencil();

    // --- For the loop that shows pictures
    static Canvas& screen();
    void beginFrame(Color clear);
    void endFrame();

private:
    Canvas();
    ~Canvas();
    struct State;
    State* _state;
};
