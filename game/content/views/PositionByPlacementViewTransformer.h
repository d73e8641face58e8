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

// Moves a child object depending on the orientation of the placed object: a lamp on a wall hangs from the end
// of its bracket.
class PositionByPlacementViewTransformer
    : public ComponentOf<PositionByPlacementViewTransformer, ViewTransformer> {
public:
    static void Describe(Description<PositionByPlacementViewTransformer>& fields);

    Ref<SceneObject> Root;
    // If several match, the last one is used. If none does, `Root` keeps its position from the template.
    std::vector<PositionByPlacement> Overrides;

    void Show(const TransformationSettings& settings) override;

private:
    std::optional<Vector3> _defaultPosition;
};

}  // namespace Quarro
