#pragma once

#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerMask.h"
#include "game/content/objects/FallingDecoration.h"
#include "game/content/tiles/CTile.h"

#include <vector>

namespace Quarro {

// Something loose that falls and comes to rest on a tile. From then on it stays there, and goes with it.
//
// With a kinematic body it first lies as it was placed, until its ground goes or an explosion throws it.
class HeavyDecoration : public ComponentOf<HeavyDecoration, FallingDecoration> {
public:
    static void Describe(Description<HeavyDecoration>& fields);

    Ref<Rigidbody> Body;
    // What can hold it.
    LayerMask CollisionMask = ~0u;

    // Unless it has come to rest for good.
    void Loosen() override;

    void OnCreated() override;
    void OnFrame() override;
    void OnCollisionEnter(const Collision& collision) override;
    void OnCollisionExit(const Collision& collision) override;

private:
    // Since when it lies still on a tile, in game time.
    struct CollisionInfo {
        Held<CTile> Tile;
        double Time;
    };
    void SetLoose(bool isLoose);
    void Throw(Vector2 velocity);
    void FixTo(CTile& tile);

    std::vector<CollisionInfo> _collisions;
    bool _isFixed = false;
};

}  // namespace Quarro
