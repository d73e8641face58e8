#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "game/content/tiles/CTile.h"

#include <vector>

namespace Quarro {

class CHealth;

// Makes the body of a mechanic a tile of the level: what digs, explodes or runs meets it like any other.
// Who destroys the tile kills the mechanic, and the other way round.
class MechanicsTile : public ComponentOf<MechanicsTile> {
public:
    static void Describe(Description<MechanicsTile>& fields);

    TileTypeEnum Type = TileTypeEnum::UnmaskedIndestructible;
    // What is seen of it.
    Ref<SceneObject> GraphicsBase;
    // Seconds that it is still seen, and in the way, after its end.
    float DestructionDelay = 0.1f;

    // Carries it.
    Ref<Rigidbody> Body;
    std::vector<Ref<Collider>> Colliders;

    // From `Configure` on.
    Held<CTile> Contract;

    // A tile without health never goes.
    void Configure(Vector2Int cell, CHealth* health);
    // For a tile of half the height whose middle is there. In the lower half of a cell it is only a step:
    // nobody digs from it, and things that lie on it are not tied to it.
    void ConfigureHalfPlatform(Vector2 place);

    bool IsDestructible() const { return !Frame(Type); }

    // The contract that all parts of the tile share: its health, or what kind of ground it is.
    template <class T>
    Held<T> GetOrCreate() const {
        std::vector<ContractTarget> parts{Object()};
        for (const Ref<Collider>& collider : Colliders) parts.emplace_back(collider->Object());
        return T::GetOrCreate(parts);
    }

private:
    void BindHealth(CHealth& health);
    void Show(bool isThere);
};

}  // namespace Quarro
