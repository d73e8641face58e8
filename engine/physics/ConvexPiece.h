#pragma once

#include "engine/base/Matrix.h"
#include "engine/base/Rect.h"

#include <array>

namespace Engine {

// A convex part of a collider's shape: the hull of up to 8 points, listed counter-clockwise, grown by a
// radius on all sides. One point makes a disc, two make a capsule.
struct ConvexPiece {
    static constexpr int MaxPoints = 8;

    std::array<Vector2, MaxPoints> Points;
    int PointCount = 0;
    float Radius = 0;

    ConvexPiece TransformedBy(const Matrix& pose) const;
    // The bounding box of the piece when placed at `pose`.
    Rect Bounds(const Matrix& pose) const;
    // How far the piece reaches from the origin along `direction`, a unit vector.
    float Reach(Vector2 direction) const;
    // Returns the point of the hull that is nearest to `point`, or `point` itself if that is inside. Ignores
    // the radius.
    Vector2 NearestInHull(Vector2 point) const;
    float DistanceToHull(Vector2 point) const { return Distance(point, NearestInHull(point)); }
    bool Contains(Vector2 point) const { return DistanceToHull(point) <= Radius; }
    bool Overlaps(const ConvexPiece& other) const;

    struct Hit {
        float Distance = 0;
        Vector2 Normal;
    };
    // Casts a ray along `direction`, a unit vector, for at most `length`. Returns whether it hits the piece;
    // `hit` is only valid if it does. A ray that starts inside hits at distance 0, with the normal pointing
    // against the ray.
    bool RayCast(Vector2 from, Vector2 direction, float length, Hit& hit) const;
};

}  // namespace Engine
