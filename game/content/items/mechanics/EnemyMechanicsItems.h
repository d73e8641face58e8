#pragma once

#include "engine/scene/LayerMask.h"
#include "game/content/items/MechanicsItem.h"

namespace Quarro {

// Speeds are in cells per second.
struct WalkerMechanicsItem : MechanicsItem {
    static void Describe(Description<WalkerMechanicsItem>& fields);

    // Whether he walks on where the ground ends.
    bool IgnoreCliffs = false;
    float ObstacleDetectionDistance = 0.5f;
    // With less room than this, he stays where he is.
    float MinWalkDistance = 1;
    float Velocity = 2;
    // Seconds to reach full speed, or to stop.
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
    // How far he sees.
    float TriggerDistance = 10;
    // Seconds that he sleeps at least, and seconds that he needs to get ready before he runs.
    float MinSleepDuration = 1;
    float ReadyDuration = 0.6f;
};

// Flies along its path and looks around for Pelko.
struct PathEnemyMechanicsItem : MechanicsItem {
    static void Describe(Description<PathEnemyMechanicsItem>& fields);

    float Velocity = 1;
    float ScanDistance = 5;
    // Degrees between two rays, if it scans all around once per second.
    float ScanAccuracyPerSecond = 3;
    LayerMask ScanLayers = 0xffffffff;

    int RaysPerFrameAvg() const;
};

}  // namespace Quarro
