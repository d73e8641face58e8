#pragma once

#include "engine/flow/Operators.h"
#include "engine/physics/Rigidbody.h"
#include "game/audio/AudioDirector.h"
#include "game/content/tiles/CTile.h"

namespace Quarro {

class CMechanics;

// Holds an object that is buried in a tile. When the tile below is dug, the object shakes for a while, breaks
// its own tile and falls; when its own tile is dug, it falls at once.
class DropFromTile : public ComponentOf<DropFromTile> {
public:
    static void Describe(Description<DropFromTile>& fields);

    // Keeps the object's own tile from being dug.
    bool IsBlocking = false;
    // The body that falls.
    Ref<Rigidbody> RigidBody;
    // `PositionTransform` shakes before the object falls.
    Ref<SceneObject> PositionTransform;
    Ref<SceneObject> RotationTransform;
    // Start `PositionTransform` a little off its place, and `RotationTransform` at any angle, so that no two
    // objects look alike.
    bool RandomizePosition = false;
    bool RandomizeRotation = false;
    Ref<Quarro::AudioDirector> AudioDirector;

    // Emits when the object has broken its own tile, but not when that tile was dug.
    Subject<> OnDrop;

    // Call both once, in this order.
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
