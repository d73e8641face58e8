/*
 * Describes the outline's data and transforms outlines point by point, on a copy, so the given
 * shape stays as it was.
 */
#include "game/app/tools/Shape.h"

#include "engine/data/Describe.h"

namespace Quarro {

void Shape::Describe(Description<Shape>& fields) { fields.Add("Points", &Shape::Points); }

Shape Transform(const Shape& shape, const TransformationSettings& settings) {
    return Transform(shape, settings, {}, {});
}

Shape Transform(const Shape& shape, const TransformationSettings& settings, Vector2 rotationPivot,
                Vector2 scalePivot) {
    Shape transformed = shape;
    for (Vector2& point : transformed.Points) {
        // Each step works on the offset from its own pivot and then adds the pivot back. The
        // rotation takes the scaled point, so the order matters.
        Vector2 scaled = scalePivot + settings.ScaleAndFlip(point - scalePivot);
        point = rotationPivot + settings.Rotate(scaled - rotationPivot);
    }
    return transformed;
}

}  // namespace Quarro
