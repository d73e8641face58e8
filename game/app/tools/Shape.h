#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"
#include "game/app/values/TransformationSettings.h"

#include <vector>

namespace Quarro {

// The outline of an object, which ties it to the cells that it covers.
struct Shape {
    static void Describe(Description<Shape>& fields);

    std::vector<Vector2> Points;
};

// The outline after mirroring, scaling and rotating it as given.
Shape Transform(const Shape& shape, const TransformationSettings& settings);
// The same, but scaled and rotated around the given points.
Shape Transform(const Shape& shape, const TransformationSettings& settings, Vector2 rotationRoot,
                Vector2 scaleRoot);

}  // namespace Quarro
