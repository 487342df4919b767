#include "engine/draw/canvas.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/draw/batch.h"
#include "engine/draw/clips.h"
#include "engine/draw/font.h"
#include "engine/draw/view.h"

namespace {
constexpr const char* kGreyFragment = R"(
varying vec2 v_texCoord;
varying vec4 v_color;
uniform sampler2D u_texture;
void main() {
    vec4 color = texture2D(u_texture, v_texCoord, -0.5) * v_color;
    gl_FragColor = vec4(vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), color.a);
})";

constexpr const char* kShapeFragment = R"(
varying vec2 v_texCoord;
varying vec4 v_color;
uniform sampler2D u_texture;
uniform float u_threshold;
void main() {
    if (texture2D(u_texture, v_texCoord).a * v_color.a <= u_threshold) discard;
    gl_FragColor = vec4(1.0);
})";

unsigned s_context = 0, s_lastContext = 0;

uint8_t times(uint8_t a, uint8_t b) {
    return uint8_t((a * b + 127) / 255);
}
Color operator*(Color a, Color b) {
    return {times(a.r, b.r), times(a.g, b.g), times(a.b, b.b), times(a.a, b.a)};
}

using Corners = std::array<Vec2, 4>;  // of a quad, in turn around it
Corners cornersOf(const Rect& r) {
    return {{{r.x, r.y}, {r.maxX(), r.y}, {r.maxX(), r.maxY()}, {r.x, r.maxY()}}};
}
}

struct Canvas::State {
    // What a node's space adds to what is drawn in it.
    struct Space {
        Affine map;
        Color tint;
        Ref<Shader> shader;
        Blend blend = Blend::Normal;
        bool grey = false;
    };
    std::vector<Space> spaces{{}};
    std::vector<bool> turnedClips;
    std::vector<Vertex> corners;
    Clips clips;
    Batch batch;
    Ref<Texture> white = Texture::fromPixels(1, 1, {255, 255, 255, 255});
    Ref<Shader> grey = Shader::fromText(kGreyFragment);
    Ref<Shader> shape = Shader::fromText(kShapeFragment);

    Shader* shader() const {
        if (clips.isDrawingShape()) return shape;
        const Space& space = spaces.back();
        return space.shader ? space.shader.get() : space.grey ? grey.get() : nullptr;
    }

    // Premultiplied. Additive colours cover nothing of what lies below, so both kinds share one batch.
    Color shown(Color color) const {
        Color c = spaces.back().tint * color;
        bool covers = spaces.back().blend == Blend::Normal || clips.isDrawingShape();
        return {times(c.r, c.a), times(c.g, c.a), times(c.b, c.a), covers ? c.a : uint8_t(0)};
    }

    bool reaches(std::span<const Vertex> drawn) const {
        Vec2 low = drawn[0].position, high = low;
        for (const Vertex& corner : drawn) {
            low = {std::min(low.x, corner.position.x), std::min(low.y, corner.position.y)};
            high = {std::max(high.x, corner.position.x), std::max(high.y, corner.position.y)};
        }
        return clips.area().intersects({low, {high.x - low.x, high.y - low.y}});
    }

    void quad(Texture* texture, const Corners& places, const Corners& onTexture, Color color) {
        const Affine& map = spaces.back().map;
        Color tinted = shown(color);
        Vertex drawn[4];
        for (int i = 0; i < 4; ++i) drawn[i] = {map(places[i]), onTexture[i], tinted};
        if (reaches(drawn)) batch.addQuad(texture, shader(), drawn);
    }
};

Canvas::Canvas() : _state(new State) {}

Canvas& Canvas::screen() {
    static Canvas& canvas = *new Canvas;  // for good: textures and shaders end at any time
    return canvas;
}

void Canvas::contextChanged(bool present) {
    s_context = present ? ++s_lastContext : 0;
}
unsigned Canvas::context() {
    return s_context;
}

// --- For a node's draw()

void Canvas::picture(const Picture& picture, const Rect& area) {
    part(picture, {{}, picture.size}, area);
}

void Canvas::part(const Picture& picture, const Rect& part, const Rect& area) {
    if (!picture.texture || part.width <= 0 || part.height <= 0) return;
    Rect shown = part;
    if (!picture.texture->isRepeating()) {  // beyond the content there is nothing, or another picture
        const Rect& content = picture.content;
        float x = std::max(part.x, content.x), y = std::max(part.y, content.y);
        shown = {x, y, std::min(part.maxX(), content.maxX()) - x, std::min(part.maxY(), content.maxY()) - y};
        if (shown.width <= 0 || shown.height <= 0) return;
    }
    float growX = area.width / part.width, growY = area.height / part.height;
    Rect target(area.x + (shown.x - part.x) * growX, area.y + (shown.y - part.y) * growY, shown.width * growX,
                shown.height * growY);
    Corners source = cornersOf(shown);
    for (Vec2& point : source) point = picture.inTexture(point);
    _state->quad(picture.texture, cornersOf(target), source, {});
}

void Canvas::picture(const Picture& picture, const Rect& area, Insets slice) {
    // Where nothing is stretched, nothing needs to be cut: most bars are as high as their picture.
    if (area.width == picture.size.width) slice.left = slice.right = 0;
    if (area.height == picture.size.height) slice.top = slice.bottom = 0;
    if (!slice) return this->picture(picture, area);
    // Corners that find no room are squeezed together.
    float x = std::min(1.f, area.width / std::max(1e-3f, slice.left + slice.right));
    float y = std::min(1.f, area.height / std::max(1e-3f, slice.top + slice.bottom));
    Size size = picture.size;
    const float toX[] = {area.x, area.x + slice.left * x, area.maxX() - slice.right * x, area.maxX()};
    const float toY[] = {area.y, area.y + slice.bottom * y, area.maxY() - slice.top * y, area.maxY()};
    // A middle that finds little room is cut: squeezing would blur it into the edges.
    float width = std::min(size.width - slice.left - slice.right, toX[2] - toX[1]);
    float height = std::min(size.height - slice.top - slice.bottom, toY[2] - toY[1]);
    const float fromX[] = {0, slice.left, size.width - slice.right},
                widths[] = {slice.left, width, slice.right};
    const float fromY[] = {0, slice.bottom, size.height - slice.top},
                heights[] = {slice.bottom, height, slice.top};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            part(picture, {fromX[column], fromY[row], widths[column], heights[row]},
                 {toX[column], toY[row], toX[column + 1] - toX[column], toY[row + 1] - toY[row]});
}

void Canvas::fill(const Rect& area, Color color) {
    _state->quad(_state->white, cornersOf(area), {}, color);
}

void Canvas::triangles(Texture* texture, std::span<const Vertex> corners) {
    if (corners.empty()) return;
    auto& drawn = _state->corners;
    drawn.assign(corners.begin(), corners.end());
    const Affine& map = transform();
    for (Vertex& corner : drawn) {
        corner.position = map(corner.position);
        corner.color = _state->shown(corner.color);
    }
    if (!_state->reaches(drawn)) return;
    _state->batch.addTriangles(texture ? texture : _state->white.get(), _state->shader(), drawn);
}

void Canvas::setBlend(Blend blend) {
    _state->spaces.back().blend = blend;
}
void Canvas::setShader(Shader* shader) {
    _state->spaces.back().shader = shader;
}
void Canvas::setGrey(bool grey) {
    _state->spaces.back().grey = grey;
}

// --- For a node's visit()

void Canvas::enter(const Affine& map, Color tint) {
    const State::Space& around = _state->spaces.back();
    _state->spaces.push_back({around.map * map, around.tint * tint});
}

void Canvas::leave() {
    _state->spaces.pop_back();
}
const Affine& Canvas::transform() const {
    return _state->spaces.back().map;
}

void Canvas::beginClip(const Rect& area) {
    const Affine& map = transform();
    _state->batch.flush();
    _state->clips.pushArea(bounds(map, area));
    auto isUpright = [](float one, float other) { return std::abs(one) + std::abs(other) < 1e-3f; };
    bool turned = !isUpright(map.b, map.c) && !isUpright(map.a, map.d);
    _state->turnedClips.push_back(turned);
    if (!turned) return;
    beginStencil(false, 0);
    fill(area, {});
    useStencil();
}

void Canvas::endClip() {
    if (_state->turnedClips.back()) endStencil();
    _state->turnedClips.pop_back();
    _state->batch.flush();
    _state->clips.popArea();
}

void Canvas::beginStencil(bool inverted, float alphaThreshold) {
    _state->batch.flush();
    _state->shape->set("u_threshold", alphaThreshold);
    _state->clips.pushShape(inverted);
    _state->spaces.push_back({transform()});  // a shape stays whole while its surroundings fade in
}

void Canvas::useStencil() {
    _state->spaces.pop_back();
    _state->batch.flush();
    _state->clips.useShape();
}

void Canvas::endStencil() {
    _state->batch.flush();
    _state->clips.popShape();
}

// --- For the window that shows pictures

void Canvas::beginFrame(Color clear, bool waits) {
    Size pixels = View::frameSize(), visible = View::visibleSize();
    glViewport(0, 0, int(pixels.width), int(pixels.height));
    _state->spaces.assign(1, {});
    _state->turnedClips.clear();
    _state->clips.reset({{}, visible}, View::scale());
    _state->batch.begin(visible, waits);
    Font::beginFrame(waits);
    glDisable(GL_DEPTH_TEST);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glClearColor(clear.r / 255.f, clear.g / 255.f, clear.b / 255.f, 1);
    glDisable(GL_SCISSOR_TEST);  // also what the window has beside the picture
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    glEnable(GL_SCISSOR_TEST);
}

bool Canvas::endFrame() {
    _state->batch.flush();
    Texture::countFrame();
    return _state->batch.isWhole() && Font::isWhole();
}

void Canvas::flush(const Shader* shader) {
    if (_state->batch.uses(shader)) _state->batch.flush();
}

Ref<Picture> Canvas::copyFrame() {
    _state->batch.flush();
    auto texture = makeRef<Texture>();
    texture->_width = int(View::frameSize().width);
    texture->_height = int(View::frameSize().height);
    texture->create();
    glCopyTexImage2D(GL_TEXTURE_2D, 0, GL_RGB, 0, 0, texture->_width, texture->_height, 0);

    auto copy = makeRef<Picture>();
    copy->texture = texture;
    copy->size = View::visibleSize();
    copy->content = {{}, copy->size};
    copy->inTexture = {1 / copy->size.width, 0, 0, 1 / copy->size.height};  // it is the other way up
    return copy;
}

std::vector<uint8_t> Canvas::frame() const {
    _state->batch.flush();
    int width = int(View::frameSize().width), height = int(View::frameSize().height);
    size_t row = size_t(width) * 4;
    std::vector<uint8_t> upward(row * height), pixels;
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, upward.data());
    pixels.reserve(upward.size());
    for (int y = height; y-- > 0;) pixels.insert(pixels.end(), &upward[y * row], &upward[y * row] + row);
    return pixels;
}
