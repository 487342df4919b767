// Shader programs with their values, for Node::setShader.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/object.h"

// Vertex shaders get the attributes a_position (world), a_texCoord and a_color, and the uniform u_matrix;
// they pass on v_texCoord and v_color. Fragment shaders also have u_texture. Colours are premultiplied by
// their alpha, and so must be gl_FragColor.
class Shader : public Object {
public:
    // From asset files; an empty vertex path means the usual vertex shader. Sources are compiled when first
    // drawn with; one that does not compile is reported once and the usual program draws instead.
    static Ref<Shader> fromFiles(const std::string& vertexPath, const std::string& fragmentPath);
    static Ref<Shader> fromText(const std::string& fragment);

    // Values belong to this shader alone, also where others are made from the same files.
    void set(const std::string& uniform, float value);
    void set(const std::string& uniform, Vec2 value);
    void set(const std::string& uniform, Color value);  // as four parts from 0 to 1

    static void registerAs(const std::string& name, Ref<Shader> shader);
    static Shader* byName(const std::string& name);  // null when there is none

private:
    friend class Batch;
    struct Program;
    void set(const std::string& uniform, std::vector<float> value);
    bool use(const float (&matrix)[16]);  // false when it does not compile

    std::shared_ptr<Program> _program;
    std::map<std::string, std::vector<float>> _values;
};
