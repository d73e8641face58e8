/*
 * Switches each listed part on or off by comparing the object's orientation with the placements
 * the part allows.
 */
#include "game/content/views/PartsByPlacementViewTransformer.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(PartsByPlacementViewTransformer);

void PartPlacements::Describe(Description<PartPlacements>& fields) {
    fields.Require("Part", &PartPlacements::Part).Add("VisibleIf", &PartPlacements::VisibleIf);
}

void PartsByPlacementViewTransformer::Describe(Description<PartsByPlacementViewTransformer>& fields) {
    fields.Add("Parts", &PartsByPlacementViewTransformer::Parts);
}

void PartsByPlacementViewTransformer::Show(const TransformationSettings& settings) {
    ViewPlacement placement = ToPlacement(settings);
    for (const PartPlacements& each : Parts) {
        // Placements are flags, so `AnySide` (6) accepts `ClockwiseSide` (2), as 6 & 2 is not 0. A
        // part with an empty `VisibleIf` is always hidden.
        each.Part->SetActive(std::ranges::any_of(
            each.VisibleIf, [&](ViewPlacement allowed) { return Overlaps(allowed, placement); }));
    }
}

}  // namespace Quarro
