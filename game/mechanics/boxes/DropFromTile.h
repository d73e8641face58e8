#pragma once

#include "engine/flow/Operators.h"
#include "engine/physics/Rigidbody.h"
#include "game/audio/AudioDirector.h"
#include "game/content/tiles/CTile.h"

namespace Quarro {

class CMechanics;

// Holds an object in the tile that buries it. If that tile is earth and the one below is dug, the object
// shakes for a while, breaks its tile and falls. If its own tile is dug or destroyed, it falls at once.
class DropFromTile : public ComponentOf<DropFromTile> {
public:
    static void Describe(Description<DropFromTile>& fields);

    // If true, the tile can't be dug while the object is in it.
    bool IsBlocking = false;
    // The body that falls.
    Ref<Rigidbody> RigidBody;
    // `PositionTransform` shakes before the object falls. `RotationTransform` is optional, and only used for
    // `RandomizeRotation`.
    Ref<SceneObject> PositionTransform;
    Ref<SceneObject> RotationTransform;
    // Whether `PositionTransform` starts slightly offset, and `RotationTransform` at a random angle, so that
    // no two objects look alike.
    bool RandomizePosition = false;
    bool RandomizeRotation = false;
    Ref<Quarro::AudioDirector> AudioDirector;

    // Emits when the object has broken its own tile, but not if something else removed that tile.
    Subject<> OnDrop;

    // Call both once, in this order. `delay` is how many seconds the object shakes before it falls.
    void Configure(CMechanics& contract, float delay);
    void LinkToTiles(CTile& thisTile, CTile& belowTile);

    void OnCreated() override;

private:
    Task<> ShakeAndDrop();
    void BreakOwnTile();

    Held<CMechanics> _contract;
    Held<CTile> _thisTile;
    float _delay = 0;
    bool _hasStartedShaking = false;
};

}  // namespace Quarro
