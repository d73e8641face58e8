/*
 * Switches touching between two layers on or off, in both layers' masks, so that `MayTouch` stays
 * symmetric.
 */
#include "engine/physics/PhysicsLayers.h"

namespace Engine {

void PhysicsLayers::SetTouch(int a, int b, bool mayTouch) {
    auto set = [&](int from, int to) {
        std::uint32_t bit = 1u << to;
        _touchMasks[from] = mayTouch ? _touchMasks[from] | bit : _touchMasks[from] & ~bit;
    };
    set(a, b);
    set(b, a);
}

}  // namespace Engine
