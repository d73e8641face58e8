#pragma once

#include "engine/physics/ConvexPiece.h"

#include <vector>

namespace Engine {

// What a designer says about a collider, in the space of its object.
struct ColliderShape {
    enum class KindEnum { Box, Circle, Capsule, Polygon };

    KindEnum Kind = KindEnum::Box;
    Vector2 Offset;
    // Of a box or a capsule. A capsule is round at the ends of its longer side.
    Vector2 Size = {1, 1};
    // Of a circle; of a box, how far its rounded edge reaches beyond the size.
    float Radius = 0;
    // Of a polygon, in either direction; it may have dents, but no side may cross another.
    std::vector<Vector2> Points;

    static ColliderShape Box(Vector2 size, Vector2 offset = {}, float edgeRadius = 0);
    static ColliderShape Circle(float radius, Vector2 offset = {});
    static ColliderShape Capsule(Vector2 size, Vector2 offset = {});
    static ColliderShape Polygon(std::vector<Vector2> points, Vector2 offset = {});

    // The pieces that fill the shape after `placement`, which may scale and mirror. A shape flattened to
    // nothing has none.
    void Build(const Matrix& placement, std::vector<ConvexPiece>& pieces) const;
};

}  // namespace Engine
