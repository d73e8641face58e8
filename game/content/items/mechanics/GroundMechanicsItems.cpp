/*
 * Registers the settings of tiles and platforms as kinds of `MechanicsItem`, and checks the curve
 * by which a blocked platform rolls back. Each `Describe` adds its fields to those of
 * `MechanicsItem`; the one-way and solid platforms have none of their own and are only registered.
 */
#include "game/content/items/mechanics/GroundMechanicsItems.h"

#include "engine/scene/Loop.h"
#include "game/app/tools/MathUtils.h"

namespace Quarro {

REGISTER_TYPE(MechanicsItem, BreakableTileMechanicsItem, "BreakableTileMechanicsItem");
REGISTER_TYPE(MechanicsItem, ConveyorTileMechanicsItem, "ConveyorTileMechanicsItem");
REGISTER_TYPE(MechanicsItem, PathPlatformMechanicsItem, "PathPlatformMechanicsItem");
REGISTER_TYPE(MechanicsItem, OneWayPlatformItem, "OneWayPlatformItem");
REGISTER_TYPE(MechanicsItem, SolidPlatformItem, "SolidPlatformItem");

void BreakableTileMechanicsItem::Describe(Description<BreakableTileMechanicsItem>& fields) {
    fields.Include<MechanicsItem>()
        .Add("ScannerMask", &BreakableTileMechanicsItem::ScannerMask)
        .Add("BreakDelay", &BreakableTileMechanicsItem::BreakDelay);
}

void ConveyorTileMechanicsItem::Describe(Description<ConveyorTileMechanicsItem>& fields) {
    fields.Include<MechanicsItem>()
        .Add("ScanLayerMask", &ConveyorTileMechanicsItem::ScanLayerMask)
        .Add("AffectsCharacters", &ConveyorTileMechanicsItem::AffectsCharacters)
        .Add("AffectsMechanics", &ConveyorTileMechanicsItem::AffectsMechanics)
        .Add("DecelerationTime", &ConveyorTileMechanicsItem::DecelerationTime)
        .Add("AccelerationTime", &ConveyorTileMechanicsItem::AccelerationTime)
        .Add("Velocity", &ConveyorTileMechanicsItem::Velocity);
}

void PathPlatformMechanicsItem::Describe(Description<PathPlatformMechanicsItem>& fields) {
    fields.Include<MechanicsItem>()
        .Add("Velocity", &PathPlatformMechanicsItem::Velocity)
        .Add("VerticalOffset", &PathPlatformMechanicsItem::VerticalOffset)
        .Add("RollBackCurve", &PathPlatformMechanicsItem::RollBackCurve);
}

// The curve holds velocity factors, so its integral over time is the distance moved, as a multiple
// of `Velocity`. The default curve, -0.5 for 0.4 seconds, gives about -0.2 and is valid. Parts of
// a curve may be positive as long as the total isn't; a total of 0 passes too.
bool PathPlatformMechanicsItem::ValidateCurve(const Curve& curve) {
    return Utils::MathUtils::IntegrateAnimationCurve(curve, Loop::FixedStepSeconds) <= 0;
}

}  // namespace Quarro
