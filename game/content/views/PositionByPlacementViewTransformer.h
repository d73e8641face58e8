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

// Moves a part of the view, such as a lamp that hangs from the ceiling when its object does.
class PositionByPlacementViewTransformer
    : public ComponentOf<PositionByPlacementViewTransformer, ViewTransformer> {
public:
    static void Describe(Description<PositionByPlacementViewTransformer>& fields);

    Ref<SceneObject> Root;
    // The last one that fits counts. Otherwise the part is where the template has it.
    std::vector<PositionByPlacement> Overrides;

    void Show(const TransformationSettings& settings) override;

private:
    std::optional<Vector3> _defaultPosition;
};

}  // namespace Quarro
