#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector4.h"
#include "engine/data/Assets.h"
#include "engine/graphics/Texture.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Shader;

NAMED_ENUM(Blend, Normal, Add, Multiply)

// A custom way of colouring pixels: a shader and its values. Consecutive drawings with the same material can
// share a draw call. As many drawings may share a material, they can't change it. To change the values for
// one drawing, give it a copy:
//
//     sprite.Material = _water = std::make_shared<Material>(*sprite.Material);
//     _speed = _water->FindOrAddSlot("_Speed");
//     _water->Set(_speed, 3);
//
// The shader is the part of an OpenGL ES 3 fragment shader that returns the colour, premultiplied:
//
//     uniform float _Speed;
//     vec4 Shade(vec2 uv, vec4 tint) { return texture(Picture, uv) * tint; }
//
// `Picture` is the drawing's texture, and `WorldPosition` the pixel's position in the world. `QuadPosition`
// is its position in the sprite, or in one piece of a sliced or tiled sprite, from (0, 0) lower left to
// (1, 1) upper right. `Seconds` is game time, which a pause stops.
class Material {
public:
    // Uses the renderer's own shader; only the blending differs.
    explicit Material(Blend blend) : _blend(blend) {}
    // The name appears in the log if the shader is faulty.
    Material(std::string name, std::string_view shader, Blend blend = Blend::Normal);
    // A copy shares the shader and has its own values.
    Material(const Material&) = default;
    Material& operator=(const Material&) = default;

    // Returns the slot of a value, for `Set`. Adds the value if it is new. Look up the slot once and keep it.
    int FindOrAddSlot(std::string_view name);
    void Set(int slot, float number) { Set(slot, Vector4{number, 0, 0, 0}); }
    void Set(int slot, const Vector4& vector) { Set(slot, std::span(&vector, 1)); }
    // For a uniform array of vec4.
    void Set(int slot, std::span<const Vector4> vectors);
    void Set(int slot, std::shared_ptr<Texture> texture);

    // Pictures without sharp edges may be drawn at a lower resolution and then enlarged: `detail` is the
    // fraction of the screen's pixels along each side.
    void SetDetail(float detail) { _detail = detail; }

    Blend GetBlend() const { return _blend; }
    float Detail() const { return _detail; }
    bool HasShader() const { return _shader != nullptr; }

private:
    friend class Renderer;

    struct Value {
        std::string Name;
        std::vector<Vector4> Vectors;
        std::shared_ptr<Engine::Texture> Texture;
    };

    std::shared_ptr<Shader> _shader;
    std::vector<Value> _values;
    Blend _blend;
    float _detail = 1;
};

// Materials by address, from JSON:
//     {"Shader": "shaders/Waterfall", "Blend": "Normal", "Values": {"_Speed": 2, "_Area": [0, 0, 4, 1]}}
// "Detail": 0.25 draws with a quarter of the pixels along each side. The shader is a .glsl file; without
// one, "Values" is ignored. A value can also be the address of a picture.
template <>
struct AssetLoader<Material> {
    static constexpr std::string_view Extension = ".json";
    static std::shared_ptr<Material> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
