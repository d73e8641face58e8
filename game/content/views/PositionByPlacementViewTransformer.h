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

// Moves a child object depending on the orientation of the placed object: a lamp hangs down if it is on a
// ceiling.
class PositionByPlacementViewTransformer
    : public ComponentOf<PositionByPlacementViewTransformer, ViewTransformer> {
public:
    static void Describe(Description<PositionByPlacementViewTransformer>& fields);

    Ref<SceneObject> Root;
    // If several match, the last one counts. If none does, `Root` is where the template has it.
    std::vector<PositionByPlacement> Overrides;

    void Show(const TransformationSettings& settings) override;

private:
    std::optional<Vector3> _defaultPosition;
};

}  // namespace Quarro
