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
    // Makes a half-height tile a platform (`CPlatform`) if it fills the upper half of its cell. `position` is
    // the middle of the tile. In the lower half, a tile is only a step: nobody digs from it, and heavy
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
    // Shows the tile and makes it solid, or hides it and lets everything through.
    void Show(bool isPresent);
};

}  // namespace Quarro
