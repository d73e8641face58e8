#pragma once

#include <array>
#include <cstdint>

namespace Engine {

// Which of the 32 layers touch each other. All do by default.
class PhysicsLayers {
public:
    static constexpr int Count = 32;

    PhysicsLayers() { _touching.fill(~0u); }

    bool Touch(int a, int b) const { return _touching[a] >> b & 1u; }
    void SetTouch(int a, int b, bool touch);

private:
    std::array<std::uint32_t, Count> _touching;
};

}  // namespace Engine
