#pragma once

#include "engine/base/Vector3.h"
#include "game/content/views/ViewPlacement.h"
#include "game/content/views/ViewTransformer.h"

#include <optional>
#include <vector>

namespace Quarro {

struct PositionByPlacement {
    static void Describe(Description<PositionByPlacement>& fields);

    ViewPlacement Placement = ViewPlacement::None;
    Vector3 Position;
};

// Places a part of the view by the object's orientation: a lamp hangs if its object is on the ceiling.
class PositionByPlacementViewTransformer
    : public ComponentOf<PositionByPlacementViewTransformer, ViewTransformer> {
public:
    static void Describe(Description<PositionByPlacementViewTransformer>& fields);

    Ref<SceneObject> Root;
    // The last match counts. Without one, the part is where the template has it.
    std::vector<PositionByPlacement> Overrides;

    void Show(const TransformationSettings& settings) override;

private:
    std::optional<Vector3> _defaultPosition;
};

}  // namespace Quarro
