#pragma once

#include "engine/base/Vector2.h"
#include "engine/base/Vector4.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A program on the graphics card, compiled on first use. It is kept until the graphics context ends, even if
// no `Shader` uses it, as compiling it again would hold up a frame. Shaders with the same text share one
// program.
class Shader {
public:
    // The text defines a function `Shade`; see `Material`.
    Shader(std::string name, std::string_view text) : _name(std::move(name)), _text(text) {}
    Shader(const Shader&) = delete;
    Shader& operator=(const Shader&) = delete;

    // Makes this the active shader. Returns false if it is faulty, which is logged once.
    bool Use();
    // Set a value of the shader, which must be the active one. A value is identified by its slot in the
    // material; the name is only used to find it the first time.
    void Set(std::size_t slot, const std::string& name, std::span<const Vector4> vectors);
    void SetTextureUnit(std::size_t slot, const std::string& name, int textureUnit);
    // Sets the view: the world's two axes and its origin, in coordinates from -1 to 1.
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
    const Program& Linked() const;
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
