#pragma once

#include "engine/scene/LayerMask.h"
#include "game/content/items/MechanicsItem.h"

// How enemies behave. Distances are in cells, speeds in cells per second. `InertiaTime` says how gradually an
// enemy changes speed: it is the `smoothSeconds` of `SmoothDamp`.
namespace Quarro {

struct WalkerMechanicsItem : MechanicsItem {
    static void Describe(Description<WalkerMechanicsItem>& fields);

    // Whether the walker goes on where the ground ends.
    bool IgnoreCliffs = false;
    float ObstacleDetectionDistance = 0.5f;
    // With less space to walk than this, the walker stands still.
    float MinWalkDistance = 1;
    float Velocity = 2;
    float InertiaTime = 0.3f;
};

struct SpiderMechanicsItem : MechanicsItem {
    static void Describe(Description<SpiderMechanicsItem>& fields);

    float Velocity = 2;
    float InertiaTime = 0.3f;
};

struct RhinoMechanicsItem : MechanicsItem {
    static void Describe(Description<RhinoMechanicsItem>& fields);

    float Velocity = 2;
    float InertiaTime = 0.3f;
    // How far the rhino can see.
    float TriggerDistance = 10;
    // The rhino sleeps for at least this many seconds, unless something bumps into him.
    float MinSleepDuration = 1;
    // Seconds from waking up until he runs.
    float ReadyDuration = 0.6f;
};

// An enemy that flies along its path and looks around for Pelko.
struct PathEnemyMechanicsItem : MechanicsItem {
    static void Describe(Description<PathEnemyMechanicsItem>& fields);

    float Velocity = 1;
    float ScanDistance = 5;
    // The enemy looks for Pelko with about 360 / `ScanAccuracyPerSecond` rays per second.
    float ScanAccuracyPerSecond = 3;
    LayerMask ScanLayers = 0xffffffff;

    int RaysPerFrameAvg() const;
};

}  // namespace Quarro
