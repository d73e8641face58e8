#pragma once

#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerMask.h"
#include "game/content/objects/FallingDecoration.h"
#include "game/content/tiles/CTile.h"

#include <vector>

namespace Quarro {

// A loose thing that falls and comes to rest on a tile. Then it stays there, and disappears with the tile.
//
// With a kinematic body it first lies where it was placed, until the ground below is gone or an explosion
// throws it.
class HeavyDecoration : public ComponentOf<HeavyDecoration, FallingDecoration> {
public:
    static void Describe(Description<HeavyDecoration>& fields);

    Ref<Rigidbody> Body;
    // The layers that can hold it.
    LayerMask CollisionMask = ~0u;

    // Does nothing once it has come to rest for good.
    void Loosen() override;

    void OnCreated() override;
    void OnFrame() override;
    void OnCollisionEnter(const Collision& collision) override;
    void OnCollisionExit(const Collision& collision) override;

private:
    // A tile that the decoration touches, and the game time since when it has been lying still.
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
