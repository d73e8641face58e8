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

struct ConveyorTileMechanicsItem : MechanicsItem {
    static void Describe(Description<ConveyorTileMechanicsItem>& fields);

    LayerMask ScanLayerMask;
    bool AffectsCharacters = true;
    bool AffectsMechanics = true;
    // The belt carries Pelko the way he faces. When he turns round, it takes about this many seconds to
    // reverse his motion.
    float DecelerationTime = 0.8f;
    // How many seconds it takes to bring an object up to the belt's speed. Pelko speeds up more gradually,
    // and has reached about 60 % of it by then.
    float AccelerationTime = 1;
    float Velocity = 3;
};

struct PathPlatformMechanicsItem : MechanicsItem {
    static void Describe(Description<PathPlatformMechanicsItem>& fields);
    // Returns whether `curve` is valid as a `RollBackCurve`: on the whole, it mustn't move the platform
    // forwards.
    static bool ValidateCurve(const Curve& curve);

    float Velocity = 1;
    float VerticalOffset = 0;
    // The platform's velocity over time after something has blocked it, as a factor of `Velocity`. Negative
    // values move it backwards.
    Curve RollBackCurve = Curve::Line(0, -0.5f, 0.4f, -0.5f);
};

struct OneWayPlatformItem : MechanicsItem {};
struct SolidPlatformItem : MechanicsItem {};

}  // namespace Quarro
