/*
 * Turns shape descriptions into the convex pieces that the simulation works with. The factories
 * only store their parameters; `Build` does the work, transforming the points first and then
 * making pieces of them. Boxes and polygons pass through `AddPiece`, which drops slivers and needs
 * counter-clockwise points, so `Build` reverses those that come out clockwise. Concave or large
 * polygons are first cut up by `SplitIntoPieces`.
 */
#include "engine/physics/ColliderShape.h"

#include <algorithm>
#include <array>
#include <span>

namespace Engine {

namespace {

constexpr float MinArea = 1e-5f;

// Positive for counter-clockwise points, negative for clockwise ones: (0, 0), (2, 0), (2, 1) gives
// 1, and the reverse order -1.
float SignedArea(const Vector2* points, int count) {
    float area = 0;
    for (int i = 0; i < count; i++) area += Cross(points[i], points[(i + 1) % count]);
    return area / 2;
}

// Expects counter-clockwise points, so that each corner must turn left. The small tolerance keeps
// rounding on straight runs of points from counting as a dent.
bool IsConvex(const std::vector<Vector2>& points) {
    for (std::size_t i = 0, n = points.size(); i < n; i++) {
        Vector2 a = points[i], b = points[(i + 1) % n], c = points[(i + 2) % n];
        if (Cross(b - a, c - b) < -1e-6f) return false;
    }
    return true;
}

// Takes at most `ConvexPiece::MaxPoints` points, as the copy doesn't check the array's size. The
// radius stays 0.
void AddPiece(std::span<const Vector2> points, std::vector<ConvexPiece>& pieces) {
    if (SignedArea(points.data(), int(points.size())) < MinArea) return;
    ConvexPiece piece;
    piece.PointCount = int(points.size());
    std::copy(points.begin(), points.end(), piece.Points.begin());
    pieces.push_back(piece);
}

// A corner can be cut off if it turns left and no other point lies in or on the triangle it forms
// with its neighbors. Points are compared by value, so a duplicate of one of the three corners
// doesn't block the cut.
bool IsEar(const std::vector<Vector2>& points, std::size_t i) {
    std::size_t n = points.size();
    Vector2 a = points[(i + n - 1) % n], b = points[i], c = points[(i + 1) % n];
    if (Cross(b - a, c - b) <= 0) return false;
    for (Vector2 p : points) {
        if (p == a || p == b || p == c) continue;
        if (Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 && Cross(a - c, p - c) >= 0) return false;
    }
    return true;
}

// Splits a polygon: cuts off triangles ("ears") until the rest is convex and has few enough points for one
// piece.
void SplitIntoPieces(std::vector<Vector2> points, std::vector<ConvexPiece>& pieces) {
    // Each round removes one point, so the loop ends. A convex polygon with 10 points loses two
    // triangles and leaves a piece with 8.
    while (points.size() > 3 && (points.size() > ConvexPiece::MaxPoints || !IsConvex(points))) {
        std::size_t ear = 0;
        while (ear < points.size() && !IsEar(points, ear)) ear++;
        if (ear == points.size()) return;  // sides cross: the pieces found so far will have to do
        std::size_t n = points.size();
        AddPiece(std::array{points[(ear + n - 1) % n], points[ear], points[(ear + 1) % n]}, pieces);
        points.erase(points.begin() + std::ptrdiff_t(ear));
    }
    AddPiece(points, pieces);
}

}  // namespace

ColliderShape ColliderShape::Box(Vector2 size, Vector2 offset, float edgeRadius) {
    return {KindEnum::Box, offset, size, edgeRadius, {}};
}

ColliderShape ColliderShape::Circle(float radius, Vector2 offset) {
    return {KindEnum::Circle, offset, {}, radius, {}};
}

ColliderShape ColliderShape::Capsule(Vector2 size, Vector2 offset) {
    return {KindEnum::Capsule, offset, size, 0, {}};
}

ColliderShape ColliderShape::Polygon(std::vector<Vector2> points, Vector2 offset) {
    return {KindEnum::Polygon, offset, {}, 0, std::move(points)};
}

void ColliderShape::Build(const Matrix& placement, std::vector<ConvexPiece>& pieces) const {
    pieces.clear();
    // Lengths are never negative, so mirroring and rotation don't affect the scales.
    float scaleX = placement.TransformDirection({1, 0}).Length(),
          scaleY = placement.TransformDirection({0, 1}).Length();
    float scale = std::max(scaleX, scaleY);
    ConvexPiece piece;
    switch (Kind) {
        case KindEnum::Circle:
            piece.Points[0] = placement.TransformPoint(Offset);
            piece.PointCount = 1;
            piece.Radius = Radius * scale;
            if (piece.Radius > 0) pieces.push_back(piece);
            return;
        case KindEnum::Capsule: {
            Vector2 size{Size.X * scaleX, Size.Y * scaleY};
            piece.Radius = std::min(size.X, size.Y) / 2;
            if (piece.Radius <= 0) return;
            // Decided after scaling, so uneven scales can tip a capsule over. Size (0.5, 1) gives
            // a radius of 0.25 and end points 0.25 above and below the center; with X scaled by 3,
            // it becomes (1.5, 1), which lies flat with radius 0.5.
            bool isUpright = size.Y >= size.X;
            float halfLength = std::max(size.X, size.Y) / 2 - piece.Radius;
            Vector2 axis =
                placement.TransformDirection(isUpright ? Vector2{0, 1} : Vector2{1, 0}).Normalized() *
                halfLength;
            Vector2 center = placement.TransformPoint(Offset);
            piece.Points[0] = center - axis;
            piece.Points[1] = center + axis;
            // If the end points nearly coincide, a single one makes a disc, which avoids a side of
            // almost no length.
            piece.PointCount = halfLength > 0.001f ? 2 : 1;
            pieces.push_back(piece);
            return;
        }
        // Boxes are built without allocating: those of objects that grow and shrink are rebuilt every frame.
        case KindEnum::Box: {
            Vector2 halfSize = Size / 2;
            std::array<Vector2, 4> points{{{-halfSize.X, -halfSize.Y},
                                           {halfSize.X, -halfSize.Y},
                                           {halfSize.X, halfSize.Y},
                                           {-halfSize.X, halfSize.Y}}};
            for (Vector2& point : points) point = placement.TransformPoint(Offset + point);
            // Mirroring on one axis turns the order clockwise, and `AddPiece` would drop the box
            // for its negative area.
            if (SignedArea(points.data(), 4) < 0) std::ranges::reverse(points);
            AddPiece(points, pieces);
            for (ConvexPiece& box : pieces) box.Radius = Radius * scale;
            return;
        }
        case KindEnum::Polygon: {
            std::vector<Vector2> points = Points;
            for (Vector2& point : points) point = placement.TransformPoint(Offset + point);
            if (points.size() < 3) return;
            if (SignedArea(points.data(), int(points.size())) < 0) std::reverse(points.begin(), points.end());
            SplitIntoPieces(std::move(points), pieces);
            return;
        }
    }
}

}  // namespace Engine
