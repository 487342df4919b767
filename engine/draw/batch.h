// Triangles on their way to the graphics chip, which takes them in few calls: one for each group of the same
// texture and shader. For Canvas.
#pragma once

#include <span>
#include <vector>

#include "engine/draw/canvas.h"
#include "engine/draw/shader.h"

class Batch {
public:
    // Binds its buffers; corners are in design units from now on. What does not wait for missing textures
    // draws nothing instead, and tells.
    void begin(Size visible, bool waits);
    bool isWhole() const { return _isWhole; }

    // Corners with premultiplied colours, in the world's space.
    void addQuad(Texture* texture, Shader* shader, const Vertex (&corners)[4]);  // in turn around it
    void addTriangles(Texture* texture, Shader* shader, std::span<const Vertex> corners);

    void flush();
    bool uses(const Shader* shader) const;  // for something that waits

private:
    struct Box {
        float left, bottom, right, top;
        static Box around(std::span<const Vertex> corners);
        bool meets(const Box& other) const;
        void add(const Box& other);
    };
    struct Group {
        Ref<Texture> texture;
        Ref<Shader> shader;
        std::vector<uint16_t> indices;
        std::vector<Box> boxes;  // of all that it draws
        Box whole;               // around them
        bool meets(const Box& box) const;
    };
    Group& groupFor(Texture* texture, Shader* shader, std::span<const Vertex> corners);
    bool prepareTextures();
    void draw();

    std::vector<Group> _groups;  // the first _used of them; the others are kept for their memory
    size_t _used = 0;
    Ref<Shader> _usual = Shader::fromText("");
    std::vector<Vertex> _corners;
    std::vector<uint16_t> _indices;
    float _matrix[16] = {};
    unsigned _buffers[2] = {}, _context = 0;
    bool _waits = true, _isWhole = true;
};
