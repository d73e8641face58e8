/*
 * Keeps a material's values in a list and addresses them by index. Values are appended and not
 * removed, so a slot stays valid, also in copies made later.
 */
#include "engine/graphics/Material.h"

#include "engine/graphics/Shader.h"

namespace Engine {

Material::Material(std::string name, std::string_view shader, Blend blend)
    : _shader(std::make_shared<Shader>(std::move(name), shader)), _blend(blend) {}

int Material::FindOrAddSlot(std::string_view name) {
    for (std::size_t i = 0; i < _values.size(); ++i) {
        if (_values[i].Name == name) return static_cast<int>(i);
    }
    _values.push_back({std::string(name), {}, {}});
    return static_cast<int>(_values.size()) - 1;
}

// Replaces the whole array, so its length may change; a texture in the same slot is kept.
void Material::Set(int slot, std::span<const Vector4> vectors) {
    _values[slot].Vectors.assign(vectors.begin(), vectors.end());
}

void Material::Set(int slot, std::shared_ptr<Texture> texture) { _values[slot].Texture = std::move(texture); }

}  // namespace Engine
