#include "engine/graphics/Shader.h"

#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/GraphicsContext.h"

#include <algorithm>
#include <unordered_map>

#include <epoxy/gl.h>

namespace Engine {

static constexpr const char* VertexText = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 tint;
uniform vec2 View[3];
out vec2 Place;
out vec2 Within;
out vec2 uvHere;
out vec4 tintHere;
void main() {
    int corner = gl_VertexID & 3;
    Within = vec2(corner > 1, corner == 1 || corner == 2);
    gl_Position = vec4(View[0] * position.x + View[1] * position.y + View[2], 0.0, 1.0);
    Place = position;
    uvHere = uv;
    tintHere = vec4(tint.rgb * tint.a, tint.a);
}
)";

static constexpr const char* FragmentHead = R"(#version 300 es
precision highp float;
uniform sampler2D Picture;
uniform float Seconds;
in vec2 Place;
in vec2 Within;
in vec2 uvHere;
in vec4 tintHere;
out vec4 colorOut;
#line 1
)";

static constexpr const char* FragmentEnd = R"(
void main() { colorOut = Shade(uvHere, tintHere); }
)";

static std::string LogOf(GLuint object, decltype(glGetShaderInfoLog) read) {
    char text[1024] = "";
    read(object, sizeof text, nullptr, text);
    return text;
}

static GLuint Compile(GLenum kind, std::initializer_list<const char*> texts, const std::string& name) {
    GLuint shader = glCreateShader(kind);
    glShaderSource(shader, static_cast<GLsizei>(texts.size()), texts.begin(), nullptr);
    glCompileShader(shader);
    GLint good = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
    if (!good) Log::Error("Shader " + name + " is faulty: " + LogOf(shader, glGetShaderInfoLog));
    return shader;
}

std::vector<Shader::Uniform> Shader::UniformsOf(std::uint32_t program) {
    std::vector<Uniform> uniforms;
    GLint count = 0;
    glGetProgramiv(program, GL_ACTIVE_UNIFORMS, &count);
    for (GLint i = 0; i < count; ++i) {
        char name[128];
        Uniform& uniform = uniforms.emplace_back();
        glGetActiveUniform(program, i, sizeof name, nullptr, &uniform.Count, &uniform.Type, name);
        uniform.Location = glGetUniformLocation(program, name);
        // OpenGL lists an array as "Name[0]".
        uniform.Name = std::string_view(name).substr(0, std::string_view(name).find('['));
    }
    return uniforms;
}

const Shader::Program& Shader::Linked() const {
    static std::uint32_t context = 0;
    static std::unordered_map<std::string, Program> programs;
    if (context != GraphicsContext::Current()) programs.clear();
    context = GraphicsContext::Current();
    auto [program, isNew] = programs.try_emplace(_text);
    if (isNew) Build(program->second);
    return program->second;
}

void Shader::Build(Program& program) const {
    GLuint number = glCreateProgram();
    GLuint vertex = Compile(GL_VERTEX_SHADER, {VertexText}, _name);
    GLuint fragment = Compile(GL_FRAGMENT_SHADER, {FragmentHead, _text.c_str(), FragmentEnd}, _name);
    glAttachShader(number, vertex);
    glAttachShader(number, fragment);
    glLinkProgram(number);
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    GLint good = 0;
    glGetProgramiv(number, GL_LINK_STATUS, &good);
    if (!good) return glDeleteProgram(number);
    program.Number = number;
    program.Uniforms = UniformsOf(number);
    program.ViewLocation = glGetUniformLocation(number, "View");
    program.SecondsLocation = glGetUniformLocation(number, "Seconds");
    glUseProgram(number);
    const char* pictures[] = {"Picture", "Picture1", "Picture2", "Picture3"};
    for (int unit = 0; unit < 4; ++unit) glUniform1i(glGetUniformLocation(number, pictures[unit]), unit);
}

bool Shader::Use() {
    if (_context != GraphicsContext::Current()) {
        _context = GraphicsContext::Current();
        _program = &Linked();
        _uniforms.clear();
    }
    if (!_program->Number) return false;
    glUseProgram(_program->Number);
    Clocks* clocks = _program->SecondsLocation >= 0 ? Clocks::TryCurrent() : nullptr;
    if (clocks) glUniform1f(_program->SecondsLocation, static_cast<float>(clocks->Now()));
    return true;
}

const Shader::Uniform& Shader::Find(std::size_t value, const std::string& name) {
    static const Uniform none;
    if (_uniforms.size() <= value) _uniforms.resize(value + 1);
    if (!_uniforms[value]) {
        _uniforms[value] = &none;
        for (const Uniform& uniform : _program->Uniforms) {
            if (uniform.Name == name) _uniforms[value] = &uniform;
        }
        if (_uniforms[value] == &none) Log::Warning("Shader " + _name + " has no value " + name);
    }
    return *_uniforms[value];
}

void Shader::Set(std::size_t value, const std::string& name, std::span<const Vector4> numbers) {
    const Uniform& uniform = Find(value, name);
    if (numbers.empty()) return;
    const Vector4& first = numbers.front();
    switch (uniform.Type) {
        case GL_FLOAT:
            glUniform1f(uniform.Location, first.X);
            break;
        case GL_INT:
            glUniform1i(uniform.Location, static_cast<int>(first.X));
            break;
        case GL_FLOAT_VEC2:
            glUniform2f(uniform.Location, first.X, first.Y);
            break;
        case GL_FLOAT_VEC3:
            glUniform3f(uniform.Location, first.X, first.Y, first.Z);
            break;
        case GL_FLOAT_VEC4:
            glUniform4fv(uniform.Location, std::min(uniform.Count, static_cast<int>(numbers.size())),
                         &first.X);
            break;
        default:
            break;
    }
}

void Shader::SetUnit(std::size_t value, const std::string& name, int textureUnit) {
    glUniform1i(Find(value, name).Location, textureUnit);
}

void Shader::SetView(const Vector2 (&axes)[3]) { glUniform2fv(_program->ViewLocation, 3, &axes[0].X); }

}  // namespace Engine
