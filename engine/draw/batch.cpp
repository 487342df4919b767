#include "engine/draw/batch.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cstddef>

void Batch::begin(Size visible, bool waits) {
    _waits = waits;
    _isWhole = true;
    if (_context != Canvas::context()) {
        _context = Canvas::context();
        glGenBuffers(2, _buffers);
    }
    _matrix[0] = 2 / visible.width;
    _matrix[5] = 2 / visible.height;
    _matrix[12] = _matrix[13] = -1;
    _matrix[10] = _matrix[15] = 1;

    glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
    auto attribute = [](unsigned place, int parts, unsigned kind, size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, parts, kind, kind == GL_UNSIGNED_BYTE, sizeof(Vertex),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, offsetof(Vertex, position));
    attribute(1, 2, GL_FLOAT, offsetof(Vertex, texture));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
}

// --- Groups

Batch::Box Batch::Box::around(std::span<const Vertex> corners) {
    Vec2 first = corners[0].position;
    Box box{first.x, first.y, first.x, first.y};
    for (auto& [at, texture, color] : corners) box.add({at.x, at.y, at.x, at.y});
    return box;
}

bool Batch::Box::meets(const Box& o) const {
    return left < o.right && o.left < right && bottom < o.top && o.bottom < top;
}

void Batch::Box::add(const Box& o) {
    left = std::min(left, o.left);
    bottom = std::min(bottom, o.bottom);
    right = std::max(right, o.right);
    top = std::max(top, o.top);
}

bool Batch::Group::meets(const Box& box) const {
    return whole.meets(box) && std::ranges::any_of(boxes, [&](const Box& one) { return one.meets(box); });
}

// What covers nothing that was drawn since may still join an earlier group: the picture stays the same.
Batch::Group& Batch::groupFor(Texture* texture, Shader* shader, std::span<const Vertex> corners) {
    constexpr size_t kMostCorners = 1 << 16, kLookBack = 64;
    if (_corners.size() + corners.size() > kMostCorners) flush();
    Box box = Box::around(corners);
    for (size_t i = _used; i > 0 && i + kLookBack > _used; --i) {
        Group& group = _groups[i - 1];
        if (group.texture == texture && group.shader == shader) {
            group.boxes.push_back(box);
            group.whole.add(box);
            return group;
        }
        if (group.meets(box)) break;
    }
    if (_used == _groups.size()) _groups.emplace_back();
    Group& group = _groups[_used++];
    group.texture = texture;
    group.shader = shader;
    group.indices.clear();
    group.boxes.assign(1, box);
    group.whole = box;
    return group;
}

void Batch::addQuad(Texture* texture, Shader* shader, const Vertex (&corners)[4]) {
    Group& group = groupFor(texture, shader, corners);
    auto first = uint16_t(_corners.size());
    _corners.insert(_corners.end(), corners, corners + 4);
    for (int corner : {0, 1, 2, 0, 2, 3}) group.indices.push_back(uint16_t(first + corner));
}

void Batch::addTriangles(Texture* texture, Shader* shader, std::span<const Vertex> corners) {
    constexpr size_t kMostAtOnce = 3 << 14;
    for (; corners.size() > kMostAtOnce; corners = corners.subspan(kMostAtOnce))
        addTriangles(texture, shader, corners.first(kMostAtOnce));
    Group& group = groupFor(texture, shader, corners);
    auto next = uint16_t(_corners.size());
    _corners.insert(_corners.end(), corners.begin(), corners.end());
    for (size_t i = 0; i < corners.size(); ++i) group.indices.push_back(next++);
}

bool Batch::uses(const Shader* shader) const {
    return std::any_of(_groups.begin(), _groups.begin() + long(_used),
                       [shader](auto& group) { return group.shader == shader; });
}

// --- Drawing

void Batch::flush() {
    if (_used > 0 && Canvas::context()) {
        _isWhole &= prepareTextures() || _waits;
        if (_isWhole) draw();
    }
    for (size_t i = 0; i < _used; ++i) {
        _groups[i].texture = nullptr;
        _groups[i].shader = nullptr;
    }
    _used = 0;
    _corners.clear();
}

// All at once: what is missing is unpacked side by side.
bool Batch::prepareTextures() {
    bool all = true;
    for (size_t i = 0; i < _used; ++i) all &= _groups[i].texture->prepare();
    return all;
}

void Batch::draw() {
    _indices.clear();
    for (size_t i = 0; i < _used; ++i)
        _indices.insert(_indices.end(), _groups[i].indices.begin(), _groups[i].indices.end());
    auto send = [](unsigned place, auto& all) {
        glBufferData(place, long(all.size() * sizeof(all[0])), all.data(), GL_STREAM_DRAW);
    };
    send(GL_ARRAY_BUFFER, _corners);
    send(GL_ELEMENT_ARRAY_BUFFER, _indices);

    const Shader* inUse = nullptr;
    size_t from = 0;
    for (size_t i = 0; i < _used; ++i) {
        Group& group = _groups[i];
        group.texture->bind();
        Shader* shader = group.shader ? group.shader.get() : _usual.get();
        if (shader != inUse && !shader->use(_matrix)) _usual->use(_matrix);
        inUse = shader;
        glDrawElements(GL_TRIANGLES, int(group.indices.size()), GL_UNSIGNED_SHORT,
                       reinterpret_cast<const void*>(from * sizeof(uint16_t)));
        from += group.indices.size();
    }
}
