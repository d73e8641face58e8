#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "game/content/tiles/CTile.h"

#include <vector>

namespace Quarro {

class CHealth;

// Makes the body of a mechanic a tile of the level: whatever digs it, explodes beside it or runs into it
// treats it like any other tile. Destroying the tile kills the mechanic, and vice versa.
class MechanicsTile : public ComponentOf<MechanicsTile> {
public:
    static void Describe(Description<MechanicsTile>& fields);

    TileTypeEnum Type = TileTypeEnum::UnmaskedIndestructible;
    // The visible part of the tile.
    Ref<SceneObject> GraphicsBase;
    // Seconds for which the tile stays visible and solid after it is destroyed.
    float DestructionDelay = 0.1f;

    // The body that carries it.
    Ref<Rigidbody> Body;
    std::vector<Ref<Collider>> Colliders;

    // Set by `Configure`.
    Held<CTile> Contract;

    // A tile without health can't be destroyed.
    void Configure(Vector2Int cell, CHealth* health);
    // For a half-height tile with its middle at `place`. In the lower half of a cell it is only a step:
    // nobody digs from it, and things that lie on it aren't tied to it.
    void ConfigureHalfPlatform(Vector2 place);

    bool IsDestructible() const { return !Frame(Type); }

    // The contract of this type that all parts of the tile share, such as its health or its kind of ground.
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
