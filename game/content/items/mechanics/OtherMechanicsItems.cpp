/*
 * Registers the settings of switches, doors, turrets, spikes, triggers and hints as kinds of
 * `MechanicsItem`. Types without a `Describe` here add no fields of their own, so the type alone
 * tells them apart. The others include the `MechanicsItem` fields and add one each.
 */
#include "game/content/items/mechanics/OtherMechanicsItems.h"

namespace Quarro {

REGISTER_TYPE(MechanicsItem, ToggleSwitchMechanicsItem, "ToggleSwitchMechanicsItem");
REGISTER_TYPE(MechanicsItem, DelaySwitchMechanicsItem, "DelaySwitchMechanicsItem");
REGISTER_TYPE(MechanicsItem, PressureButtonMechanicsItem, "PressureButtonMechanicsItem");
REGISTER_TYPE(MechanicsItem, DoorMechanicsItem, "DoorMechanicsItem");
REGISTER_TYPE(MechanicsItem, SimpleTurretMechanicsItem, "SimpleTurretMechanicsItem");
REGISTER_TYPE(MechanicsItem, ControllableTurretMechanicsItem, "ControllableTurretMechanicsItem");
REGISTER_TYPE(MechanicsItem, SpikesMechanicsItem, "SpikesMechanicsItem");
REGISTER_TYPE(MechanicsItem, SimpleMechanicsItem, "SimpleMechanicsItem");
REGISTER_TYPE(MechanicsItem, CollectableDropItem, "CollectableDropItem");
REGISTER_TYPE(MechanicsItem, CutsceneTriggerItem, "CutsceneTriggerItem");
REGISTER_TYPE(MechanicsItem, DialogTriggerItem, "DialogTriggerItem");
REGISTER_TYPE(MechanicsItem, TimedHintItem, "TimedHintItem");

void DoorMechanicsItem::Describe(Description<DoorMechanicsItem>& fields) {
    fields.Include<MechanicsItem>().Add("Velocity", &DoorMechanicsItem::Velocity);
}

// Both turret types inherit this function, so they share the bullet speed field. The base itself
// isn't registered above, only the two turrets are.
void TurretBaseMechanicsItem::Describe(Description<TurretBaseMechanicsItem>& fields) {
    fields.Include<MechanicsItem>().Add("BulletVelocity", &TurretBaseMechanicsItem::BulletVelocity);
}

void TimedHintItem::Describe(Description<TimedHintItem>& fields) {
    fields.Include<MechanicsItem>().Add("Delay", &TimedHintItem::Delay);
}

}  // namespace Quarro
