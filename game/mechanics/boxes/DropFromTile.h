#pragma once

#include "engine/flow/Operators.h"
#include "engine/physics/Rigidbody.h"
#include "game/audio/AudioDirector.h"
#include "game/content/tiles/CTile.h"

namespace Quarro {

class CMechanics;

// Holds what lies buried in a tile. When the tile below goes, it shakes for a while, breaks its own and
// falls; when its own goes, it falls at once.
class DropFromTile : public ComponentOf<DropFromTile> {
public:
    static void Describe(Description<DropFromTile>& fields);

    // No paw gets at its tile.
    bool IsBlocking = false;
    // What falls.
    Ref<Rigidbody> RigidBody;
    // What shakes. It may lie a little askew, so that no two look alike.
    Ref<SceneObject> PositionTransform;
    Ref<SceneObject> RotationTransform;
    bool RandomizePosition = false;
    bool RandomizeRotation = false;
    Ref<Quarro::AudioDirector> AudioDirector;

    // It has broken its tile.
    Subject<> OnDrop;

    // Both once, in this order.
    void Configure(CMechanics& contract, float delay);
    void LinkToTiles(CTile& thisTile, CTile& belowTile);

    void OnCreated() override;

private:
    Task<> ShakeAndDrop();
    void Drop();

    Held<CMechanics> _contract;
    Held<CTile> _thisTile;
    float _delay = 0;
    bool _hasBegun = false;
};

}  // namespace Quarro
