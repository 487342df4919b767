#include "engine/draw/batch.h"

#include <GLES2/gl2.h>

#include <cstddef>

void Batch::begin(Size visible) {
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

void Batch::use(Texture* texture, Shader* shader, size_t corners) {
    constexpr size_t kMostCorners = 1 << 16;
    if (texture != _texture || shader != _shader || _corners.size() + corners > kMostCorners) flush();
    _texture = texture;
    _shader = shader;
}

void Batch::addQuad(Texture* texture, Shader* shader, const Vertex (&corners)[4]) {
    use(texture, shader, 4);
    auto first = uint16_t(_corners.size());
    _corners.insert(_corners.end(), corners, corners + 4);
    for (int corner : {0, 1, 2, 0, 2, 3}) _indices.push_back(uint16_t(first + corner));
}

void Batch::addTriangles(Texture* texture, Shader* shader, std::span<const Vertex> corners) {
    constexpr size_t kMostAtOnce = 3 << 14;
    for (; corners.size() > kMostAtOnce; corners = corners.subspan(kMostAtOnce))
        addTriangles(texture, shader, corners.first(kMostAtOnce));
    use(texture, shader, corners.size());
    auto next = uint16_t(_corners.size());
    _corners.insert(_corners.end(), corners.begin(), corners.end());
    for (size_t i = 0; i < corners.size(); ++i) _indices.push_back(next++);
}

void Batch::flush() {
    if (!_indices.empty() && Canvas::context()) {
        _texture->bind();
        if (!_shader || !_shader->use(_matrix)) _usual->use(_matrix);
        glBufferData(GL_ARRAY_BUFFER, long(_corners.size() * sizeof(Vertex)), _corners.data(),
                     GL_STREAM_DRAW);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, long(_indices.size() * sizeof(uint16_t)), _indices.data(),
                     GL_STREAM_DRAW);
        glDrawElements(GL_TRIANGLES, int(_indices.size()), GL_UNSIGNED_SHORT, nullptr);
    }
    _corners.clear();
    _indices.clear();
    _texture = nullptr;
    _shader = nullptr;
}
