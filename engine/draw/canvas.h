// What nodes draw on. Neighbouring quads with the same texture and shader go out in one batch, whatever their
// blending.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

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
    void picture(const Picture& picture, const Rect& area, Insets slice);  // corners keep their size
    // A part of the picture, which counts from its lower left corner.
    void part(const Picture& picture, const Rect& part, const Rect& area);
    void fill(const Rect& area, Color color);
    void triangles(Texture* texture, std::span<const Vertex> corners);  // three each; null = plain colour
    void setBlend(Blend blend);
    void setShader(Shader* shader);  // null = the usual one
    void setGrey(bool grey);

    // --- For a node's visit()
    // Enters a node's space: transform, colour and opacity add to those around it. Blending, shader and
    // greyness begin anew, and all is as before after leave().
    void enter(const Affine& transform, Color tint);
    void leave();
    const Affine& transform() const;  // into the world
    // What is drawn between begin and end shows only inside the shape.
    void beginClip(const Rect& area);
    void endClip();
    void beginStencil(bool inverted, float alphaThreshold);  // then draw the shape,
    void useStencil();                                       // then what it clips,
    void endStencil();

    // --- For the window that shows pictures
    static Canvas& screen();
    // One that doesn't wait for pictures that are still on their way is of no use while endFrame() says so.
    void beginFrame(Color clear, bool waits = true);
    bool endFrame();
    Ref<Picture> copyFrame();            // what was drawn so far, as large as the visible screen
    std::vector<uint8_t> frame() const;  // its pixels, four bytes each, from the upper left

    // Textures and shaders go to a new graphics context by themselves.
    static void contextChanged(bool present);
    static unsigned context();  // 0 while there is none

private:
    friend class Shader;
    Canvas();
    void flush(const Shader* shader);  // if it is the one that is being drawn with
    struct State;
    State* _state;
};
