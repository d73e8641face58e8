/*
 * Applies snapping and transformation settings to single vectors. The overloads for `Vector3` send
 * X and Y through the same calculation as those for `Vector2` and handle Z themselves: rotating
 * keeps it, scaling multiplies it by `Scale`.
 */
#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/base/Vector3.h"
#include "game/Namespaces.h"
#include "game/app/values/Snapping.h"
#include "game/app/values/TransformationSettings.h"

namespace Quarro::Extensions {

// The nearest position that the snapping allows.
inline Vector2 Snap(Vector2 vector, const Snapping& snapping) {
    // Counts whole steps and multiplies back: with a step of 0.5, 1.3 is 2.6 steps, rounds to 3
    // and becomes 1.5. Neither step may be 0.
    Vector2Int steps = RoundToVector2Int({vector.X / snapping.XStep(), vector.Y / snapping.YStep()});
    return static_cast<Vector2>(steps) * Vector2(snapping.XStep(), snapping.YStep());
}

inline Vector2 Rotate(Vector2 vector, const TransformationSettings& settings) {
    return settings.Rotate(vector);
}
inline Vector3 Rotate(const Vector3& vector, const TransformationSettings& settings) {
    return {settings.Rotate(vector.XY()), vector.Z};
}

inline Vector2 Scale(Vector2 vector, const TransformationSettings& settings) {
    return settings.ScaleAndFlip(vector);
}
inline Vector3 Scale(const Vector3& vector, const TransformationSettings& settings) {
    return {settings.ScaleAndFlip(vector.XY()), vector.Z * settings.Scale};
}

}  // namespace Quarro::Extensions
