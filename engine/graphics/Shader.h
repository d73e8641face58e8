#pragma once

#include "engine/base/Vector2.h"
#include "engine/base/Vector4.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A program on the graphics card, compiled when it is first used.
class Shader {
public:
    // The text has a function `Shade`; see `Material`.
    Shader(std::string name, std::string_view text) : _name(std::move(name)), _text(text) {}
    ~Shader();
    Shader(const Shader&) = delete;
    Shader& operator=(const Shader&) = delete;

    // Draws with it from now on. False if it is faulty, which the log has told once.
    bool Use();
    // Gives values to the program in use. A value is known by its number in the material; the name serves to
    // find it the first time.
    void Set(std::size_t value, const std::string& name, std::span<const Vector4> numbers);
    void SetUnit(std::size_t value, const std::string& name, int textureUnit);
    // The world's two axes and its origin, as they lie in the viewport.
    void SetView(const Vector2 (&axes)[3]);

private:
    struct Uniform {
        std::string Name;
        int Place = -1;
        std::uint32_t Type = 0;
        int Count = 0;
    };
    void Build();
    void ListUniforms();
    const Uniform& Find(std::size_t value, const std::string& name);

    std::string _name;
    std::string _text;
    std::vector<Uniform> _uniforms;
    // By the values' numbers.
    std::vector<const Uniform*> _known;
    int _viewPlace = -1;
    int _secondsPlace = -1;
    std::uint32_t _program = 0;
    std::uint32_t _context = 0;
};

}  // namespace Engine
