#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "game/content/tiles/CTile.h"

#include <vector>

namespace Quarro {

class CHealth;

// Makes an object a tile of the level, which can be stood on and run into like the ground, but not dug. If
// the object has health, destroying the tile kills it, and vice versa.
class MechanicsTile : public ComponentOf<MechanicsTile> {
public:
    static void Describe(Description<MechanicsTile>& fields);

    TileTypeEnum Type = TileTypeEnum::UnmaskedIndestructible;
    // The visible part of the tile.
    Ref<SceneObject> GraphicsBase;
    // Seconds for which the tile stays visible and solid after it is destroyed.
    float DestructionDelay = 0.1f;

    // The body that a `HeavyObject` on the tile is fixed to.
    Ref<Rigidbody> Body;
    std::vector<Ref<Collider>> Colliders;

    // Set by `Configure`.
    Held<CTile> Contract;

    // Call this once. `health` must live as long as this component. If it is null, the tile can't be
    // destroyed.
    void Configure(Vector2Int cell, CHealth* health);
    // Call this for a half-height tile, with its middle at `position`. If the tile fills the upper half of a
    // cell, it becomes a platform. In the lower half it is only a step: nobody digs from it, and heavy
    // objects aren't fixed to it.
    void MakePlatformIfInUpperHalf(Vector2 position);

    bool IsDestructible() const { return !Frame(Type); }

    // Returns the contract of type `T` that all parts of the tile share, such as `CHealth` or `CPlatform`.
    template <class T>
    Held<T> GetOrCreate() const {
        std::vector<ContractTarget> parts{Object()};
        for (const Ref<Collider>& collider : Colliders) parts.emplace_back(collider->Object());
        return T::GetOrCreate(parts);
    }

private:
    void BindHealth(CHealth& health);
    void Show(bool isPresent);
};

}  // namespace Quarro
