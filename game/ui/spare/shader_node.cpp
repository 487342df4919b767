#include "game/ui/spare/shader_node.h"

#include "engine/draw/shader.h"
#include "engine/draw/view.h"

static constexpr Size kUsualSize{256, 256};

ShaderNode* ShaderNode::shaderNodeWithVertex(const std::string& vertexFile, const std::string& fragmentFile) {
    auto* node = make<ShaderNode>();
    node->initWithVertex(vertexFile, fragmentFile);
    return node;
}

bool ShaderNode::initWithVertex(const std::string& vertexFile, const std::string& fragmentFile) {
    loadShaderVertex(vertexFile, fragmentFile);
    _time = 0;
    _resolution = kUsualSize;
    Node::setSize(kUsualSize);
    setAnchor({0.5f, 0.5f});
    setUpdating(true);
    return true;
}

void ShaderNode::loadShaderVertex(const std::string& vertexFile, const std::string& fragmentFile) {
    setShader(Shader::fromFiles(vertexFile, fragmentFile));
}

void ShaderNode::update(float seconds) {
    Node::update(seconds);
    _time += seconds;
}

void ShaderNode::draw(Canvas& canvas) {
    Shader& shader = *this->shader();
    shader.set("u_resolution", Vec2{_resolution.width, _resolution.height});
    shader.set("center", worldPosition() * View::scale());
    shader.set("u_time", _time);
    canvas.fill({{}, _resolution}, {});
}
