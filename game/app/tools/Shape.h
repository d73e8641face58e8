#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"
#include "game/app/values/TransformationSettings.h"

#include <vector>

namespace Quarro {

// A closed outline, for example around the ground that an object stands on. One unit is one cell.
struct Shape {
    static void Describe(Description<Shape>& fields);

    std::vector<Vector2> Points;
};

// Returns the outline mirrored and scaled, then rotated, around the origin.
Shape Transform(const Shape& shape, const TransformationSettings& settings);
// Mirrors and scales around `scalePivot`, then rotates around `rotationPivot`.
Shape Transform(const Shape& shape, const TransformationSettings& settings, Vector2 rotationPivot,
                Vector2 scalePivot);

}  // namespace Quarro
