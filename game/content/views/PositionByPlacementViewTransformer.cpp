/*
 * Sets the local position of `Root` from the override that fits the object's orientation, or else
 * from the position it had at first.
 */
#include "game/content/views/PositionByPlacementViewTransformer.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(PositionByPlacementViewTransformer);

void PositionByPlacement::Describe(Description<PositionByPlacement>& fields) {
    fields.Add("Placement", &PositionByPlacement::Placement).Add("Position", &PositionByPlacement::Position);
}

void PositionByPlacementViewTransformer::Describe(Description<PositionByPlacementViewTransformer>& fields) {
    fields.Require("Root", &PositionByPlacementViewTransformer::Root)
        .Add("Overrides", &PositionByPlacementViewTransformer::Overrides);
}

void PositionByPlacementViewTransformer::Show(const TransformationSettings& settings) {
    // Must be read before the first move: on later calls, `Root` may already stand at an
    // override's position.
    if (!_defaultPosition) _defaultPosition = Root->LocalPosition();
    Vector3 position = *_defaultPosition;
    for (const PositionByPlacement& each : Overrides) {
        // There is no early exit, so later matches replace earlier ones. `None` (0) overlaps
        // nothing.
        if (Overlaps(each.Placement, ToPlacement(settings))) position = each.Position;
    }
    Root->SetLocalPosition(position);
}

}  // namespace Quarro
