#pragma once

#include "engine/physics/ConvexPiece.h"

#include <vector>

namespace Engine {

// A collider's shape, in its object's coordinates.
struct ColliderShape {
    enum class KindEnum { Box, Circle, Capsule, Polygon };

    KindEnum Kind = KindEnum::Box;
    Vector2 Offset;
    // For boxes and capsules. A capsule's shorter sides are rounded into half circles.
    Vector2 Size = {1, 1};
    // A circle's radius. For a box, how far its rounded edges reach beyond `Size`.
    float Radius = 0;
    // For polygons, in either winding order. They may be concave, but no side may cross another.
    std::vector<Vector2> Points;

    static ColliderShape Box(Vector2 size, Vector2 offset = {}, float edgeRadius = 0);
    static ColliderShape Circle(float radius, Vector2 offset = {});
    static ColliderShape Capsule(Vector2 size, Vector2 offset = {});
    static ColliderShape Polygon(std::vector<Vector2> points, Vector2 offset = {});

    // Fills `pieces` with convex pieces that make up the shape, transformed by `placement`, which may scale
    // and mirror. A circle stays round, even if the scales of X and Y differ: the larger one applies. If the
    // shape is scaled down to nothing, `pieces` is left empty.
    void Build(const Matrix& placement, std::vector<ConvexPiece>& pieces) const;
};

}  // namespace Engine
