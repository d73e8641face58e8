#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// The 32 layers of colliders: their names, and which of them touch each other. All do at first.
class PhysicsLayers {
public:
    static constexpr int Count = 32;

    PhysicsLayers() { _touching.fill(~0u); }

    const std::string& Name(int layer) const { return _names[layer]; }
    void SetName(int layer, std::string name) { _names[layer] = std::move(name); }
    // -1 for an unknown name. For loading, not for every step.
    int Find(std::string_view name) const;

    bool Touch(int a, int b) const { return _touching[a] >> b & 1u; }
    void SetTouch(int a, int b, bool touch);

private:
    std::array<std::string, Count> _names;
    std::array<std::uint32_t, Count> _touching;
};

}  // namespace Engine
