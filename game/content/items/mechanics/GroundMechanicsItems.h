#pragma once

#include "engine/animation/Curve.h"
#include "engine/scene/LayerMask.h"
#include "game/content/items/MechanicsItem.h"

// Things that Pelko stands on.
namespace Quarro {

// Falls a while after something from these layers has stepped on it.
struct BreakableTileMechanicsItem : MechanicsItem {
    static void Describe(Description<BreakableTileMechanicsItem>& fields);

    LayerMask ScannerMask = 0;
    float BreakDelay = 1;
};

struct ConveyorTileMechanicsItem : MechanicsItem {
    static void Describe(Description<ConveyorTileMechanicsItem>& fields);

    LayerMask ScanLayerMask;
    bool AffectsCharacters = true;
    bool AffectsMechanics = true;
    // Seconds to stop before turning round, and to reach full speed.
    float DecelerationTime = 0.8f;
    float AccelerationTime = 1;
    float Velocity = 3;
};

struct PathPlatformMechanicsItem : MechanicsItem {
    static void Describe(Description<PathPlatformMechanicsItem>& fields);
    // Whether a platform that rolls back along this curve ends up no further ahead than it began.
    static bool ValidateCurve(const Curve& curve);

    float Velocity = 1;
    float VerticalOffset = 0;
    // After something has stopped it: its speed over time, as a factor of `Velocity`.
    Curve RollBackCurve = Curve::Line(0, -0.5f, 0.4f, -0.5f);
};

struct OneWayPlatformItem : MechanicsItem {};
struct SolidPlatformItem : MechanicsItem {};

}  // namespace Quarro
