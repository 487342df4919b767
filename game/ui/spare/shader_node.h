// A rectangle that a shader paints. It is given "u_resolution" (the rectangle's size), "center" (the node on
// the screen, in pixels) and "u_time" (seconds).
#pragma once

#include <string>

#include "engine/draw/canvas.h"
#include "engine/scene/node.h"

class ShaderNode : public Node {
public:
    // Without a vertex file the usual vertex shader is taken.
    static ShaderNode* shaderNodeWithVertex(const std::string& vertexFile, const std::string& fragmentFile);
    bool initWithVertex(const std::string& vertexFile, const std::string& fragmentFile);
    void loadShaderVertex(const std::string& vertexFile, const std::string& fragmentFile);

    void setSize(Size size) override { _resolution = size; }  // of what is painted; layouts still count 256

    void update(float seconds) override;
    void draw(Canvas& canvas) override;

private:
    Size _resolution;
    float _time = 0;
};
