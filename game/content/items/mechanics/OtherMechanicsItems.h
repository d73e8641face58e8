#pragma once

#include "game/content/items/MechanicsItem.h"

namespace Quarro {

struct ToggleSwitchMechanicsItem : MechanicsItem {};
struct DelaySwitchMechanicsItem : MechanicsItem {};
struct PressureButtonMechanicsItem : MechanicsItem {};

struct DoorMechanicsItem : MechanicsItem {
    static void Describe(Description<DoorMechanicsItem>& fields);

    // Cells per second.
    float Velocity = 1.5f;
};

struct TurretBaseMechanicsItem : MechanicsItem {
    static void Describe(Description<TurretBaseMechanicsItem>& fields);

    // Cells per second.
    float BulletVelocity = 3;
};
struct SimpleTurretMechanicsItem : TurretBaseMechanicsItem {};
struct ControllableTurretMechanicsItem : TurretBaseMechanicsItem {};

struct SpikesMechanicsItem : MechanicsItem {};
// For kinds of objects that need neither settings nor a class of their own.
struct SimpleMechanicsItem : MechanicsItem {};

struct CollectableDropItem : MechanicsItem {};
struct CutsceneTriggerItem : MechanicsItem {};
struct DialogTriggerItem : MechanicsItem {};

struct TimedHintItem : MechanicsItem {
    static void Describe(Description<TimedHintItem>& fields);

    // Seconds until the hint disappears.
    float Delay = 0;
};

}  // namespace Quarro
