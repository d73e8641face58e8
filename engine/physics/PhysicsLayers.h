#pragma once

#include <array>
#include <cstdint>

namespace Engine {

// Which of the 32 layers touch each other. All do by default.
class PhysicsLayers {
public:
    static constexpr int Count = 32;

    PhysicsLayers() { _touchMasks.fill(~0u); }

    bool MayTouch(int a, int b) const { return _touchMasks[a] >> b & 1u; }
    void SetTouch(int a, int b, bool mayTouch);

private:
    std::array<std::uint32_t, Count> _touchMasks;
};

}  // namespace Engine
