/*
 * Registers the settings of boxes, balls, dynamite and pushable objects as kinds of
 * `MechanicsItem`, each under a string name. Each `Describe` pairs field names with members, after
 * including the fields of a base type.
 */
#include "game/content/items/mechanics/BoxMechanicsItems.h"

namespace Quarro {

REGISTER_TYPE(MechanicsItem, StaticBoxMechanicsItem, "StaticBoxMechanicsItem");
REGISTER_TYPE(MechanicsItem, StaticDynamiteMechanicsItem, "StaticDynamiteMechanicsItem");
REGISTER_TYPE(MechanicsItem, BallMechanicsItem, "BallMechanicsItem");
REGISTER_TYPE(MechanicsItem, MovableBlockMechanicsItem, "MovableBlockMechanicsItem");
REGISTER_TYPE(MechanicsItem, MovableDynamiteMechanicsItem, "MovableDynamiteMechanicsItem");

void StaticBoxMechanicsItem::Describe(Description<StaticBoxMechanicsItem>& fields) {
    fields.Include<MechanicsItem>()
        .Add("FallBlockers", &StaticBoxMechanicsItem::FallBlockers)
        .Add("FallDelay", &StaticBoxMechanicsItem::FallDelay)
        .Add("Mass", &StaticBoxMechanicsItem::Mass);
}

// Including the static box brings in its fall and mass fields as well as those of `MechanicsItem`,
// so only the explosive settings are added.
void StaticDynamiteMechanicsItem::Describe(Description<StaticDynamiteMechanicsItem>& fields) {
    fields.Include<StaticBoxMechanicsItem>().Add("ExplosiveSettings",
                                                 &StaticDynamiteMechanicsItem::ExplosiveSettings);
}

void BallMechanicsItem::Describe(Description<BallMechanicsItem>& fields) {
    fields.Include<MechanicsItem>()
        .Add("FallBlockers", &BallMechanicsItem::FallBlockers)
        .Add("FallDelay", &BallMechanicsItem::FallDelay)
        .Add("Mass", &BallMechanicsItem::Mass);
}

void MovableBlockMechanicsItem::Describe(Description<MovableBlockMechanicsItem>& fields) {
    fields.Include<MechanicsItem>().Add("Mass", &MovableBlockMechanicsItem::Mass);
}

// The base is `MechanicsItem`, not the movable block, so `Mass` is added again here. A field added
// to the block doesn't reach this type.
void MovableDynamiteMechanicsItem::Describe(Description<MovableDynamiteMechanicsItem>& fields) {
    fields.Include<MechanicsItem>()
        .Add("Mass", &MovableDynamiteMechanicsItem::Mass)
        .Add("ExplosiveSettings", &MovableDynamiteMechanicsItem::ExplosiveSettings);
}

}  // namespace Quarro
