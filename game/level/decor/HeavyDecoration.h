#pragma once

#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerMask.h"
#include "game/content/objects/FallingDecoration.h"
#include "game/content/tiles/CTile.h"

#include <vector>

namespace Quarro {

// A loose decoration that falls and comes to rest on a tile. It then stays there, and disappears with the
// tile.
//
// If its body starts out kinematic, the decoration stays where it was placed until the ground below is
// removed or an explosion throws it.
class HeavyDecoration : public ComponentOf<HeavyDecoration, FallingDecoration> {
public:
    static void Describe(Description<HeavyDecoration>& fields);

    Ref<Rigidbody> Body;
    // The layers that the decoration can come to rest on.
    LayerMask CollisionMask = ~0u;

    // Lets the decoration fall, unless it has come to rest on a tile for good.
    void StartFalling() override;

    void OnCreated() override;
    void OnFrame() override;
    void OnCollisionEnter(const Collision& collision) override;
    void OnCollisionExit(const Collision& collision) override;

private:
    // A tile that the decoration touches, and since when the decoration has rested on it, in game time.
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
