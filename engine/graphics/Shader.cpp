/*
 * Wraps a text that defines `Shade` in fixed shader code, builds a program from it and sets the
 * program's uniforms. `TryUse` must come first: it fetches the program for the current graphics
 * context from a cache shared by all shaders, and makes it active. `Set` and `SetTextureUnit` then
 * find their uniform by slot through `Find`, which remembers it until the context changes. A
 * failed build leaves the handle at 0, which makes `TryUse` return false.
 */
#include "engine/graphics/Shader.h"

#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/GraphicsContext.h"

#include <algorithm>
#include <unordered_map>

#include <epoxy/gl.h>

namespace Engine {

// `#version` must be the very first thing in the text. The corner comes from the vertex number, so
// each quad must begin at a multiple of four; corners 0 to 3 become (0,0), (0,1), (1,1) and (1,0).
// The tint's color is multiplied by its alpha here, so `Shade` receives it premultiplied.
static constexpr const char* VertexText = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 tint;
uniform vec2 View[3];
out vec2 WorldPosition;
out vec2 QuadPosition;
out vec2 pixelUv;
out vec4 pixelTint;
void main() {
    int corner = gl_VertexID & 3;
    QuadPosition = vec2(corner > 1, corner == 1 || corner == 2);
    gl_Position = vec4(View[0] * position.x + View[1] * position.y + View[2], 0.0, 1.0);
    WorldPosition = position;
    pixelUv = uv;
    pixelTint = vec4(tint.rgb * tint.a, tint.a);
}
)";

static constexpr const char* FragmentTextStart = R"(#version 300 es
precision highp float;
uniform sampler2D Picture;
uniform float Seconds;
in vec2 WorldPosition;
in vec2 QuadPosition;
in vec2 pixelUv;
in vec4 pixelTint;
out vec4 colorOut;
#line 1
)";

static constexpr const char* FragmentTextEnd = R"(
void main() { colorOut = Shade(pixelUv, pixelTint); }
)";

// `read` is the matching OpenGL function, for a shader or for a program. Logs longer than 1023
// characters are cut.
static std::string InfoLogOf(GLuint object, decltype(glGetShaderInfoLog) read) {
    char text[1024] = "";
    read(object, sizeof text, nullptr, text);
    return text;
}

static bool IsCompiled(GLuint shader) {
    GLint status = GL_FALSE;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &status);
    return status == GL_TRUE;
}

// Joins the texts, which must be null-terminated as no lengths are passed. A faulty shader is
// returned as well, so the caller must delete it in either case.
static GLuint Compile(GLenum kind, std::initializer_list<const char*> texts, const std::string& name) {
    GLuint shader = glCreateShader(kind);
    glShaderSource(shader, static_cast<GLsizei>(texts.size()), texts.begin(), nullptr);
    glCompileShader(shader);
    if (!IsCompiled(shader)) {
        Log::Error("Shader " + name + " is faulty: " + InfoLogOf(shader, glGetShaderInfoLog));
    }
    return shader;
}

std::vector<Shader::Uniform> Shader::UniformsOf(std::uint32_t programHandle) {
    std::vector<Uniform> uniforms;
    GLint count = 0;
    // Lists active uniforms. One that is declared but doesn't affect the output may be missing,
    // and `Find` then warns about it.
    glGetProgramiv(programHandle, GL_ACTIVE_UNIFORMS, &count);
    for (GLint i = 0; i < count; ++i) {
        char name[128];
        Uniform& uniform = uniforms.emplace_back();
        glGetActiveUniform(programHandle, i, sizeof name, nullptr, &uniform.Count, &uniform.Type, name);
        uniform.Location = glGetUniformLocation(programHandle, name);
        // OpenGL lists an array as "Name[0]".
        uniform.Name = std::string_view(name).substr(0, std::string_view(name).find('['));
    }
    return uniforms;
}

const Shader::Program& Shader::FindOrBuildProgram() const {
    static std::uint32_t context = 0;
    static std::unordered_map<std::string, Program> programs;
    // Handles from an earlier context mean nothing in a new one. Shaders still point into the
    // cleared map until their next `TryUse`, so they mustn't use `_program` before it.
    if (context != GraphicsContext::Current()) programs.clear();
    context = GraphicsContext::Current();
    // The map doesn't move its elements when it grows, so pointers to programs stay valid. Failed
    // programs are kept too, which prevents building and logging them again in each frame.
    auto [program, isNew] = programs.try_emplace(_text);
    if (isNew) Build(program->second);
    return program->second;
}

void Shader::Build(Program& program) const {
    GLuint handle = glCreateProgram();
    GLuint vertex = Compile(GL_VERTEX_SHADER, {VertexText}, _name);
    GLuint fragment = Compile(GL_FRAGMENT_SHADER, {FragmentTextStart, _text.c_str(), FragmentTextEnd}, _name);
    glAttachShader(handle, vertex);
    glAttachShader(handle, fragment);
    glLinkProgram(handle);
    GLint isLinked = GL_FALSE;
    glGetProgramiv(handle, GL_LINK_STATUS, &isLinked);
    // Errors in either part have been logged already.
    if (!isLinked && IsCompiled(vertex) && IsCompiled(fragment)) {
        Log::Error("Shader " + _name + " is faulty: " + InfoLogOf(handle, glGetProgramInfoLog));
    }
    // Attached shaders are only marked here, and freed together with the program.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    if (!isLinked) return glDeleteProgram(handle);
    program.Handle = handle;
    program.Uniforms = UniformsOf(handle);
    program.ViewLocation = glGetUniformLocation(handle, "View");
    program.SecondsLocation = glGetUniformLocation(handle, "Seconds");
    // `glUniform1i` changes the active program, so this must come first. The texture units need
    // setting just once, as the program keeps them. Samplers absent from the text have location
    // -1, which OpenGL ignores.
    glUseProgram(handle);
    const char* samplers[] = {"Picture", "Picture1", "Picture2", "Picture3"};
    for (int unit = 0; unit < 4; ++unit) glUniform1i(glGetUniformLocation(handle, samplers[unit]), unit);
}

bool Shader::TryUse() {
    if (_context != GraphicsContext::Current()) {
        _context = GraphicsContext::Current();
        _program = &FindOrBuildProgram();
        // These point into the old program's uniforms.
        _uniforms.clear();
    }
    if (!_program->Handle) return false;
    glUseProgram(_program->Handle);
    Clocks* clocks = _program->SecondsLocation >= 0 ? Clocks::TryCurrent() : nullptr;
    if (clocks) glUniform1f(_program->SecondsLocation, static_cast<float>(clocks->Now()));
    return true;
}

const Shader::Uniform& Shader::Find(std::size_t slot, const std::string& name) {
    static const Uniform none;
    if (_uniforms.size() <= slot) _uniforms.resize(slot + 1);
    // Null means not looked up yet, `none` means looked up in vain, so the search and the warning
    // happen once per slot and context. Location -1 makes later calls with `none` harmless. A slot
    // must always stand for the same name, as later names aren't compared.
    if (!_uniforms[slot]) {
        _uniforms[slot] = &none;
        for (const Uniform& uniform : _program->Uniforms) {
            if (uniform.Name == name) _uniforms[slot] = &uniform;
        }
        if (_uniforms[slot] == &none) Log::Warning("Shader " + _name + " has no value " + name);
    }
    return *_uniforms[slot];
}

void Shader::Set(std::size_t slot, const std::string& name, std::span<const Vector4> vectors) {
    const Uniform& uniform = Find(slot, name);
    if (vectors.empty()) return;
    const Vector4& first = vectors.front();
    // The type in the shader decides how many components are used. Only `vec4` takes more than the
    // first vector.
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
            // Sets no more than the array holds: three vectors for an array of eight change the
            // first three elements. This needs `Vector4` to be four adjacent floats.
            glUniform4fv(uniform.Location, std::min(uniform.Count, static_cast<int>(vectors.size())),
                         &first.X);
            break;
        default:
            break;
    }
}

void Shader::SetTextureUnit(std::size_t slot, const std::string& name, int textureUnit) {
    glUniform1i(Find(slot, name).Location, textureUnit);
}

void Shader::SetView(const Vector2 (&axesAndOrigin)[3]) {
    // Reads three pairs of floats from the first `X` on, so `Vector2` must hold nothing but `X`
    // and `Y`.
    glUniform2fv(_program->ViewLocation, 3, &axesAndOrigin[0].X);
}

}  // namespace Engine
