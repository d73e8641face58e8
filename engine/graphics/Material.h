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

// An own way of colouring pixels: a shader and its values. Drawings that share one are drawn together, so
// they hold it const. For values that change:
//
//     sprite.Material = _water = std::make_shared<Material>(*sprite.Material);
//     _water->Set(_speed, 3);
//
// The shader is the part of an OpenGL ES 3 fragment shader that gives the colour, premultiplied:
//
//     uniform float _Speed;
//     vec4 Shade(vec2 uv, vec4 tint) { return texture(Picture, uv) * tint; }
//
// `Picture` is the drawing's texture, `Place` the pixel's place in the world, and `Within` its place in the
// sprite, from (0, 0) lower left to (1, 1) upper right. `Seconds` is the game's time, which a pause stops.
class Material {
public:
    // Colours as the renderer does by itself; only the blending differs.
    explicit Material(Blend blend) : _blend(blend) {}
    // The name stands in the log if the shader is faulty.
    Material(std::string name, std::string_view shader, Blend blend = Blend::Normal);
    // A copy shares the shader and has its own values.
    Material(const Material&) = default;
    Material& operator=(const Material&) = default;

    // The number of a value, to be looked up once and kept.
    int Find(std::string_view name);
    void Set(int value, float number) { Set(value, Vector4{number, 0, 0, 0}); }
    void Set(int value, const Vector4& numbers) { Set(value, std::span(&numbers, 1)); }
    // For a uniform array of vec4.
    void Set(int value, std::span<const Vector4> numbers);
    void Set(int value, std::shared_ptr<Texture> texture);

    // What has no edges may be drawn with fewer pixels and then enlarged: a part of the screen's, on either
    // side.
    void SetDetail(float detail) { _detail = detail; }

    Blend GetBlend() const { return _blend; }
    float Detail() const { return _detail; }
    bool HasShader() const { return _shader != nullptr; }

private:
    friend class Renderer;

    struct Value {
        std::string Name;
        std::vector<Vector4> Numbers;
        std::shared_ptr<Texture> Picture;
    };

    std::shared_ptr<Shader> _shader;
    std::vector<Value> _values;
    Blend _blend;
    float _detail = 1;
};

// Materials by address, from JSON:
//     {"Shader": "shaders/Waterfall", "Blend": "Normal", "Values": {"_Speed": 2, "_Area": [0, 0, 4, 1]}}
// "Detail": 0.25 draws it with a quarter of the pixels on either side. The shader is a .glsl file; without
// one only blending and detail differ. A value can also be the address of art.
template <>
struct AssetKind<Material> {
    static constexpr std::string_view Extension = ".json";
    static std::shared_ptr<Material> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
