// Triangles on their way to the graphics chip: what shares texture and shader goes out together. For Canvas
// alone.
#pragma once

#include <span>
#include <vector>

#include "engine/draw/canvas.h"
#include "engine/draw/shader.h"

class Batch {
public:
    void begin(Size visible);  // binds its buffers; corners are in design units from now on

    // Corners with premultiplied colours, in the world's space.
    void addQuad(Texture* texture, Shader* shader, const Vertex (&corners)[4]);  // in turn around it
    void addTriangles(Texture* texture, Shader* shader, std::span<const Vertex> corners);

    void flush();
    const Shader* shader() const { return _shader; }

private:
    void use(Texture* texture, Shader* shader, size_t corners);

    Ref<Texture> _texture;
    Ref<Shader> _shader;
    Ref<Shader> _usual = Shader::fromText("");
    std::vector<Vertex> _corners;
    std::vector<uint16_t> _indices;
    float _matrix[16] = {};
    unsigned _buffers[2] = {}, _context = 0;
};
