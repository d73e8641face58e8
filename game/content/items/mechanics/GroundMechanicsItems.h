#pragma once

#include "engine/animation/Curve.h"
#include "engine/scene/LayerMask.h"
#include "game/content/items/MechanicsItem.h"

// Things that Pelko stands on.
namespace Quarro {

// A tile that breaks `BreakDelay` seconds after something in the layers of `ScannerMask` has stepped on it.
struct BreakableTileMechanicsItem : MechanicsItem {
    static void Describe(Description<BreakableTileMechanicsItem>& fields);

    LayerMask ScannerMask = 0;
    float BreakDelay = 1;
};

// A conveyor belt. It carries Pelko the way he faces, and objects the way they are already moving.
struct ConveyorTileMechanicsItem : MechanicsItem {
    static void Describe(Description<ConveyorTileMechanicsItem>& fields);

    LayerMask ScanLayerMask;
    bool AffectsCharacters = true;
    bool AffectsMechanics = true;
    // About how many seconds the belt takes to reverse Pelko's motion after he has turned round.
    float DecelerationTime = 0.8f;
    // Seconds until an object moves at the belt's speed. Pelko speeds up more gradually: after this time, he
    // has reached about 60 % of that speed.
    float AccelerationTime = 1;
    float Velocity = 3;
};

struct PathPlatformMechanicsItem : MechanicsItem {
    static void Describe(Description<PathPlatformMechanicsItem>& fields);
    // Returns whether `curve` is valid as a `RollBackCurve`: the platform mustn't end up ahead of where it
    // was blocked.
    static bool ValidateCurve(const Curve& curve);

    float Velocity = 1;
    // How far the path is above the object's position, in cells.
    float VerticalOffset = 0;
    // The platform's velocity over time after something has blocked it, as a factor of `Velocity`. Negative
    // values move it backwards.
    Curve RollBackCurve = Curve::Line(0, -0.5f, 0.4f, -0.5f);
};

struct OneWayPlatformItem : MechanicsItem {};
struct SolidPlatformItem : MechanicsItem {};

}  // namespace Quarro
