/*
 * In every fixed step, moves and turns a kinematic body to where `Source` is, plus the offsets,
 * with position and rotation tracked independently. Frozen axes keep a remembered coordinate
 * instead.
 */
#include "game/level/bodies/AdvancedRigidbodyConstraint2D.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(AdvancedRigidbodyConstraint2D, Rigidbody);

void AdvancedRigidbodyConstraint2D::Describe(Description<AdvancedRigidbodyConstraint2D>& fields) {
    using Self = AdvancedRigidbodyConstraint2D;
    fields.Require("Source", &Self::Source)
        .Add("TrackPosition", &Self::TrackPosition)
        .Add("PositionOffset", &Self::PositionOffset)
        .Add("Constraints", &Self::Constraints)
        .Add("TrackRotation", &Self::TrackRotation)
        .Add("RotationOffset", &Self::RotationOffset);
}

void AdvancedRigidbodyConstraint2D::OnCreated() {
    _thisBody = Object().Need<Rigidbody>();
    // A kinematic body isn't moved by forces or gravity, which would work against `MoveTo`.
    _thisBody->SetKinematic(true);
}

void AdvancedRigidbodyConstraint2D::OnFixedStep() {
    if (!Source) return;
    if (TrackPosition) {
        Vector2 targetPosition = Source->Position().XY() + PositionOffset;
        for (auto [flag, axis] :
             {std::pair(BodyFreezeEnum::X, &Vector2::X), {BodyFreezeEnum::Y, &Vector2::Y}}) {
            if (!Has(Constraints, flag)) continue;
            // Stores the coordinate only in the step in which the flag appears. If x is 4 then, it
            // stays 4, offset included, while y follows on.
            if (!Has(_prevConstraints, flag)) _frozenPosition.*axis = targetPosition.*axis;
            targetPosition.*axis = _frozenPosition.*axis;
        }
        _prevConstraints = Constraints;
        _thisBody->MoveTo(targetPosition);
    }
    if (TrackRotation) _thisBody->RotateTo(Source->Rotation() + RotationOffset);
}

}  // namespace Quarro
