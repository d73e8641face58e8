#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"
#include "game/app/values/TransformationSettings.h"

#include <vector>

namespace Quarro {

// The outline of an object, by which it is tied to the cells that it covers.
struct Shape {
    static void Describe(Description<Shape>& fields);

    std::vector<Vector2> Points;
};

// The outline as it is when its object stands that way.
Shape Transform(const Shape& shape, const TransformationSettings& settings);
// The same where it is scaled and turned around points of its own.
Shape Transform(const Shape& shape, const TransformationSettings& settings, Vector2 rotationRoot,
                Vector2 scaleRoot);

}  // namespace Quarro
