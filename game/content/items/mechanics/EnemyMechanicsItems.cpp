/*
 * Registers the enemy settings as kinds of `MechanicsItem`, names their data fields, and works out
 * how many rays an enemy casts per frame. The four types are siblings: each includes only
 * `MechanicsItem`, so a shared setting such as `Velocity` is added again in each `Describe`.
 */
#include "game/content/items/mechanics/EnemyMechanicsItems.h"

#include <cmath>

namespace Quarro {

REGISTER_TYPE(MechanicsItem, WalkerMechanicsItem, "WalkerMechanicsItem");
REGISTER_TYPE(MechanicsItem, SpiderMechanicsItem, "SpiderMechanicsItem");
REGISTER_TYPE(MechanicsItem, RhinoMechanicsItem, "RhinoMechanicsItem");
REGISTER_TYPE(MechanicsItem, PathEnemyMechanicsItem, "PathEnemyMechanicsItem");

void WalkerMechanicsItem::Describe(Description<WalkerMechanicsItem>& fields) {
    fields.Include<MechanicsItem>()
        .Add("IgnoreCliffs", &WalkerMechanicsItem::IgnoreCliffs)
        .Add("ObstacleDetectionDistance", &WalkerMechanicsItem::ObstacleDetectionDistance)
        .Add("MinWalkDistance", &WalkerMechanicsItem::MinWalkDistance)
        .Add("Velocity", &WalkerMechanicsItem::Velocity)
        .Add("InertiaTime", &WalkerMechanicsItem::InertiaTime);
}

void SpiderMechanicsItem::Describe(Description<SpiderMechanicsItem>& fields) {
    fields.Include<MechanicsItem>()
        .Add("Velocity", &SpiderMechanicsItem::Velocity)
        .Add("InertiaTime", &SpiderMechanicsItem::InertiaTime);
}

void RhinoMechanicsItem::Describe(Description<RhinoMechanicsItem>& fields) {
    fields.Include<MechanicsItem>()
        .Add("Velocity", &RhinoMechanicsItem::Velocity)
        .Add("InertiaTime", &RhinoMechanicsItem::InertiaTime)
        .Add("TriggerDistance", &RhinoMechanicsItem::TriggerDistance)
        .Add("MinSleepDuration", &RhinoMechanicsItem::MinSleepDuration)
        .Add("ReadyDuration", &RhinoMechanicsItem::ReadyDuration);
}

void PathEnemyMechanicsItem::Describe(Description<PathEnemyMechanicsItem>& fields) {
    fields.Include<MechanicsItem>()
        .Add("Velocity", &PathEnemyMechanicsItem::Velocity)
        .Add("ScanDistance", &PathEnemyMechanicsItem::ScanDistance)
        .Add("ScanAccuracyPerSecond", &PathEnemyMechanicsItem::ScanAccuracyPerSecond)
        .Add("ScanLayers", &PathEnemyMechanicsItem::ScanLayers);
}

// Spreads the rays of one second over an assumed 60 frames and rounds up. With an accuracy of 3,
// that is 360 / 3 = 120 rays per second, so 2 per frame; with 4, 90 / 60 = 1.5 also becomes 2.
// Rounding up gives at least 1 ray for a positive accuracy. The accuracy mustn't be 0, since an
// infinite quotient doesn't fit in an `int`.
int PathEnemyMechanicsItem::RaysPerFrameAvg() const {
    constexpr float FramesPerSecond = 60;
    return static_cast<int>(std::ceil(360 / ScanAccuracyPerSecond / FramesPerSecond));
}

}  // namespace Quarro
