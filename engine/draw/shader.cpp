#include "engine/draw/shader.h"

#include <GLES2/gl2.h>

#include <unordered_map>

#include "engine/base/log.h"
#include "engine/draw/canvas.h"
#include "engine/services/files.h"

namespace {
constexpr const char* kUsualVertex = R"(
attribute vec4 a_position;
attribute vec2 a_texCoord;
attribute vec4 a_color;
uniform mat4 u_matrix;
varying vec2 v_texCoord;
varying vec4 v_color;
void main() {
    gl_Position = u_matrix * a_position;
    v_texCoord = a_texCoord;
    v_color = a_color;
})";

// The bias keeps thin outlines crisp in pictures that are drawn small.
constexpr const char* kUsualFragment = R"(
varying vec2 v_texCoord;
varying vec4 v_color;
uniform sampler2D u_texture;
void main() {
    gl_FragColor = texture2D(u_texture, v_texCoord, -0.5) * v_color;
})";

// Coordinates in large sheets need more than the ten bits that some phones give otherwise.
constexpr const char* kPrecision = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
)";

std::string infoLog(unsigned id, decltype(glGetShaderiv) getLength, decltype(glGetShaderInfoLog) getText) {
    int length = 0;
    getLength(id, GL_INFO_LOG_LENGTH, &length);
    std::string text(size_t(length), '\0');
    if (length > 0) getText(id, length, &length, text.data());
    text.resize(size_t(length));
    return text;
}

unsigned compile(unsigned kind, const std::string& source, const std::string& name) {
    unsigned id = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(id, 1, &text, nullptr);
    glCompileShader(id);
    int fine = 0;
    glGetShaderiv(id, GL_COMPILE_STATUS, &fine);
    if (fine) return id;
    warnOnce("shader %s does not compile: %s", name, infoLog(id, glGetShaderiv, glGetShaderInfoLog));
    glDeleteShader(id);
    return 0;
}
}

struct Shader::Program {
    std::string vertexPath, fragmentPath;
    std::string fragment;  // where there is no file
    unsigned id = 0, context = 0;
    std::unordered_map<std::string, int> places;

    ~Program() {
        if (id && context == Canvas::context()) glDeleteProgram(id);
    }

    bool prepare() {
        if (context != Canvas::context()) {
            context = Canvas::context();
            places.clear();
            id = link();
        }
        return id != 0;
    }

    unsigned link() const {
        std::string vertexSource = vertexPath.empty() ? kUsualVertex : Files::get().read(vertexPath);
        std::string fragmentSource = fragmentPath.empty() ? fragment : Files::get().read(fragmentPath);
        unsigned vertexId = compile(GL_VERTEX_SHADER, vertexSource, vertexPath);
        unsigned fragmentId = compile(GL_FRAGMENT_SHADER, kPrecision + fragmentSource, fragmentPath);
        unsigned program = 0;
        if (vertexId && fragmentId) {
            program = glCreateProgram();
            glAttachShader(program, vertexId);
            glAttachShader(program, fragmentId);
            glBindAttribLocation(program, 0, "a_position");
            glBindAttribLocation(program, 1, "a_texCoord");
            glBindAttribLocation(program, 2, "a_color");
            glLinkProgram(program);
            int fine = 0;
            glGetProgramiv(program, GL_LINK_STATUS, &fine);
            if (!fine) {
                warnOnce("shader %s does not link: %s", fragmentPath,
                         infoLog(program, glGetProgramiv, glGetProgramInfoLog));
                glDeleteProgram(program);
                program = 0;
            }
        }
        glDeleteShader(vertexId);
        glDeleteShader(fragmentId);
        return program;
    }

    int place(const std::string& uniform) {
        auto [found, isNew] = places.try_emplace(uniform, -1);
        if (isNew) found->second = glGetUniformLocation(id, uniform.c_str());
        return found->second;
    }
};

Ref<Shader> Shader::fromFiles(const std::string& vertexPath, const std::string& fragmentPath) {
    static auto& known = *new std::unordered_map<std::string, std::weak_ptr<Program>>;
    std::weak_ptr<Program>& shared = known[vertexPath + '\n' + fragmentPath];
    auto shader = makeRef<Shader>();
    shader->_program = shared.lock();
    if (!shader->_program) {
        shader->_program = std::make_shared<Program>();
        shader->_program->vertexPath = vertexPath;
        shader->_program->fragmentPath = fragmentPath;
        shared = shader->_program;
    }
    return shader;
}

Ref<Shader> Shader::fromText(const std::string& fragment) {
    auto shader = makeRef<Shader>();
    shader->_program = std::make_shared<Program>();
    shader->_program->fragment = fragment.empty() ? kUsualFragment : fragment;
    return shader;
}

void Shader::set(const std::string& uniform, std::vector<float> value) {
    std::vector<float>& now = _values[uniform];
    if (now == value) return;
    Canvas::screen().flush(this);  // what was drawn so far keeps the old value
    now = std::move(value);
}

void Shader::set(const std::string& uniform, float value) {
    set(uniform, std::vector{value});
}
void Shader::set(const std::string& uniform, Vec2 value) {
    set(uniform, std::vector{value.x, value.y});
}
void Shader::set(const std::string& uniform, Color value) {
    set(uniform, std::vector{value.r / 255.f, value.g / 255.f, value.b / 255.f, value.a / 255.f});
}

bool Shader::use(const float (&matrix)[16]) {
    if (!_program->prepare()) return false;
    glUseProgram(_program->id);
    glUniformMatrix4fv(_program->place("u_matrix"), 1, GL_FALSE, matrix);
    for (auto& [name, value] : _values) {
        int place = _program->place(name);
        if (value.size() == 1) glUniform1f(place, value[0]);
        if (value.size() == 2) glUniform2f(place, value[0], value[1]);
        if (value.size() == 4) glUniform4f(place, value[0], value[1], value[2], value[3]);
    }
    return true;
}

static auto& registered() {
    static auto& shaders = *new std::unordered_map<std::string, Ref<Shader>>;
    return shaders;
}

void Shader::registerAs(const std::string& name, Ref<Shader> shader) {
    registered()[name] = std::move(shader);
}

Shader* Shader::byName(const std::string& name) {
    auto found = registered().find(name);
    return found == registered().end() ? nullptr : found->second.get();
}
