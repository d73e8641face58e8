#pragma once

#include "game/content/views/ViewPlacement.h"
#include "game/content/views/ViewTransformer.h"

#include <vector>

namespace Quarro {

struct PartPlacements {
    static void Describe(Description<PartPlacements>& fields);

    Ref<SceneObject> Part;
    std::vector<ViewPlacement> VisibleIf;
};

// Shows child objects only in certain orientations of the placed object. A lamp, for example, only has a
// bracket on walls.
class PartsByPlacementViewTransformer : public ComponentOf<PartsByPlacementViewTransformer, ViewTransformer> {
public:
    static void Describe(Description<PartsByPlacementViewTransformer>& fields);

    std::vector<PartPlacements> Parts;

    void Show(const TransformationSettings& settings) override;
};

}  // namespace Quarro
