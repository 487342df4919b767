#include "engine/draw/clips.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cmath>

#include "engine/base/log.h"

void Clips::reset(const Rect& frame, float pixelsPerUnit) {
    _areas = {frame};
    _shapes.clear();
    _scale = pixelsPerUnit;
    glEnable(GL_SCISSOR_TEST);
    applyArea();
    applyShapes();
    glStencilMask(0xFF);
}

void Clips::pushArea(const Rect& area) {
    const Rect& around = _areas.back();
    float x = std::clamp(area.x, around.x, around.maxX());
    float y = std::clamp(area.y, around.y, around.maxY());
    _areas.push_back(
        {x, y, std::clamp(area.maxX(), x, around.maxX()) - x, std::clamp(area.maxY(), y, around.maxY()) - y});
    applyArea();
}

void Clips::popArea() {
    _areas.pop_back();
    applyArea();
}

void Clips::applyArea() const {
    const Rect& area = _areas.back();
    auto pixel = [this](float units) { return int(std::lround(units * _scale)); };
    int x = pixel(area.x), y = pixel(area.y);
    glScissor(x, y, pixel(area.maxX()) - x, pixel(area.maxY()) - y);
}

void Clips::pushShape(bool inverted) {
    constexpr size_t kBits = 8;
    if (_shapes.size() == kBits) warnOnce("stencils are nested too deeply: the innermost don't clip");
    unsigned bit = _shapes.size() < kBits ? 1u << _shapes.size() : 0;
    _shapes.push_back({bit, inverted, true});
    glStencilMask(bit);
    glClearStencil(inverted ? int(bit) : 0);
    glClear(GL_STENCIL_BUFFER_BIT);
    applyShapes();
}

void Clips::useShape() {
    _shapes.back().drawing = false;
    applyShapes();
}

void Clips::popShape() {
    _shapes.pop_back();
    applyShapes();
}

bool Clips::isDrawingShape() const {
    return std::any_of(_shapes.begin(), _shapes.end(), [](const Shape& shape) { return shape.drawing; });
}

void Clips::applyShapes() const {
    if (_shapes.empty()) {
        glDisable(GL_STENCIL_TEST);
        glColorMask(true, true, true, true);
        return;
    }
    // A shape may itself be clipped by shapes that began after it.
    const Shape* drawn = nullptr;
    unsigned inside = 0;
    for (const Shape& shape : _shapes) {
        if (shape.drawing) drawn = &shape;
        inside = shape.drawing ? 0 : inside | shape.bit;
    }
    glEnable(GL_STENCIL_TEST);
    glColorMask(!drawn, !drawn, !drawn, !drawn);
    glStencilMask(drawn ? drawn->bit : 0);
    glStencilFunc(GL_EQUAL, int(drawn ? inside | drawn->bit : inside), inside);
    glStencilOp(GL_KEEP, GL_KEEP, !drawn ? GL_KEEP : drawn->inverted ? GL_ZERO : GL_REPLACE);
}
