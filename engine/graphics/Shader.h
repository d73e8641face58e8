#pragma once

#include "engine/base/Vector2.h"
#include "engine/base/Vector4.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Runs a program on the graphics card, compiled on first use. Shaders with the same text share one program.
// Programs are kept until the graphics context ends, as compiling one again would hold up a frame.
class Shader {
public:
    // The text defines a function `Shade`; see `Material`.
    Shader(std::string name, std::string_view text) : _name(std::move(name)), _text(text) {}
    Shader(const Shader&) = delete;
    Shader& operator=(const Shader&) = delete;

    // Makes this the active shader. Returns false if it is faulty, which is logged once.
    bool TryUse();
    // `Set` and `SetTextureUnit` change a value of the shader, which must be the active one. `slot`
    // identifies the value. `name` is its name in the shader's text, and is only used to find it the first
    // time.
    void Set(std::size_t slot, const std::string& name, std::span<const Vector4> vectors);
    void SetTextureUnit(std::size_t slot, const std::string& name, int textureUnit);
    // Sets the view: the world's two axes and its origin, in coordinates that go from -1 to 1 over the view.
    void SetView(const Vector2 (&axesAndOrigin)[3]);

private:
    struct Uniform {
        std::string Name;
        int Location = -1;
        std::uint32_t Type = 0;
        int Count = 0;
    };
    struct Program {
        std::uint32_t Handle = 0;
        std::vector<Uniform> Uniforms;
        int ViewLocation = -1;
        int SecondsLocation = -1;
    };
    const Program& FindOrBuildProgram() const;
    void Build(Program& program) const;
    static std::vector<Uniform> UniformsOf(std::uint32_t programHandle);
    const Uniform& Find(std::size_t slot, const std::string& name);

    std::string _name;
    std::string _text;
    // Indexed by slot.
    std::vector<const Uniform*> _uniforms;
    const Program* _program = nullptr;
    std::uint32_t _context = 0;
};

}  // namespace Engine
