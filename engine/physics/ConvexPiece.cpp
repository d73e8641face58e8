/*
 * Answers geometric questions about a piece: its bounds, nearest points, overlaps and ray hits.
 * Most of the work treats the hull as sharp-edged and accounts for the radius separately, by
 * comparing distances with it or moving sides outwards. As the points run counter-clockwise, the
 * inside is to the left of each side, and (side.Y, -side.X) points outwards. A piece needs at
 * least one point.
 */
#include "engine/physics/ConvexPiece.h"

#include <algorithm>
#include <limits>

namespace Engine {

namespace {

Vector2 NearestOnSegment(Vector2 p, Vector2 a, Vector2 b) {
    Vector2 segment = b - a;
    float sqrLength = segment.SqrLength();
    // Clamping keeps the result between the ends: for a segment from (0, 0) to (4, 0) and the
    // point (5, 3), `t` would be 1.25 and becomes 1, which gives (4, 0). A segment without length
    // yields `a`.
    float t = sqrLength > 0 ? std::clamp(Dot(p - a, segment) / sqrLength, 0.0f, 1.0f) : 0.0f;
    return a + segment * t;
}

// True only if each segment's ends lie strictly on both sides of the other's line. Segments that
// merely touch don't count; `Overlaps` has found those by distance before.
bool SegmentsCross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
    return Cross(b - a, c - a) * Cross(b - a, d - a) < 0 && Cross(d - c, a - c) * Cross(d - c, b - c) < 0;
}

// The widest gap between the two hulls, measured along the normals of `a`'s sides. Negative if no side of `a`
// separates them.
float WidestGap(const ConvexPiece& a, const ConvexPiece& b) {
    float widest = -std::numeric_limits<float>::max();
    for (int i = 0; i < a.PointCount; i++) {
        Vector2 from = a.Points[i], side = a.Points[i + 1 == a.PointCount ? 0 : i + 1] - from;
        Vector2 normal = Vector2{side.Y, -side.X}.Normalized();
        float gap = std::numeric_limits<float>::max();
        for (int j = 0; j < b.PointCount; j++) gap = std::min(gap, Dot(normal, b.Points[j] - from));
        widest = std::max(widest, gap);
    }
    return widest;
}

}  // namespace

// The radius is copied unchanged, so `pose` should only move and rotate. The same goes for
// `Bounds`.
ConvexPiece ConvexPiece::TransformedBy(const Matrix& pose) const {
    ConvexPiece transformed;
    transformed.PointCount = PointCount;
    transformed.Radius = Radius;
    for (int i = 0; i < PointCount; i++) transformed.Points[i] = pose.TransformPoint(Points[i]);
    return transformed;
}

Rect ConvexPiece::Bounds(const Matrix& pose) const {
    Vector2 min = pose.TransformPoint(Points[0]), max = min;
    for (int i = 1; i < PointCount; i++) {
        Vector2 p = pose.TransformPoint(Points[i]);
        min = {std::min(min.X, p.X), std::min(min.Y, p.Y)};
        max = {std::max(max.X, p.X), std::max(max.Y, p.Y)};
    }
    return Rect::MinMax(min - Vector2::One() * Radius, max + Vector2::One() * Radius);
}

float ConvexPiece::Reach(Vector2 direction) const {
    float reach = Dot(Points[0], direction);
    for (int i = 1; i < PointCount; i++) reach = std::max(reach, Dot(Points[i], direction));
    return reach + Radius;
}

Vector2 ConvexPiece::NearestInHull(Vector2 point) const {
    if (PointCount == 1) return Points[0];
    if (PointCount == 2) return NearestOnSegment(point, Points[0], Points[1]);
    float minSqrDistance = std::numeric_limits<float>::max();
    Vector2 nearest = point;
    for (int i = 0; i < PointCount; i++) {
        Vector2 a = Points[i], b = Points[i + 1 == PointCount ? 0 : i + 1];
        // Only sides that have the point on their outer side can be nearest. If there are none,
        // the point is inside and is returned as it is.
        if (Cross(b - a, point - a) >= 0) continue;
        Vector2 nearestOnSide = NearestOnSegment(point, a, b);
        float sqrDistance = (point - nearestOnSide).SqrLength();
        if (sqrDistance < minSqrDistance) minSqrDistance = sqrDistance, nearest = nearestOnSide;
    }
    return nearest;
}

bool ConvexPiece::Overlaps(const ConvexPiece& other) const {
    float radiusSum = Radius + other.Radius;
    if (other.PointCount == 1) return DistanceToHull(other.Points[0]) <= radiusSum;
    if (PointCount == 1) return other.DistanceToHull(Points[0]) <= radiusSum;
    if (PointCount > 2 && other.PointCount > 2) {
        // Without a gap along any side's normal, convex hulls must overlap; a gap wider than both
        // radii rules it out. Between these, corners decide: squares whose nearest corners are 0.3
        // apart in both X and Y have a gap of 0.3, but a distance of 0.42, so a radius sum of 0.35
        // isn't enough.
        float gap = std::max(WidestGap(*this, other), WidestGap(other, *this));
        if (gap <= 0) return true;
        if (gap > radiusSum) return false;
    }
    for (int i = 0; i < PointCount; i++)
        if (other.DistanceToHull(Points[i]) <= radiusSum) return true;
    for (int i = 0; i < other.PointCount; i++)
        if (DistanceToHull(other.Points[i]) <= radiusSum) return true;
    // Long, thin pieces can cross like an X while all their ends are far from the other piece, so
    // the distance tests above miss them.
    for (int i = 0; i < PointCount; i++)
        for (int j = 0; j < other.PointCount; j++)
            if (SegmentsCross(Points[i], Points[(i + 1) % PointCount], other.Points[j],
                              other.Points[(j + 1) % other.PointCount]))
                return true;
    return false;
}

bool ConvexPiece::RayCast(Vector2 from, Vector2 direction, float length, Hit& hit) const {
    float minDistance = std::numeric_limits<float>::max();
    bool isOutside = false;
    // Tests the ray against each side, moved out by the radius.
    for (int i = 0; PointCount > 1 && i < PointCount; i++) {
        Vector2 a = Points[i], side = Points[i + 1 == PointCount ? 0 : i + 1] - a;
        Vector2 normal = Vector2{side.Y, -side.X}.Normalized();
        // `height` is the start's distance from the moved side and `approach` how much of it each
        // unit of the ray covers. For a square from 0 to 1 with radius 0.5, a ray going left from
        // (4, 0.5) has height 2.5 and approach 1, so it hits the right side at distance 2.5.
        float height = Dot(from - a, normal) - Radius, approach = -Dot(direction, normal);
        if (height > 0) isOutside = true;
        if (height < 0 || approach <= 0) continue;
        float distance = height / approach;
        // Beyond the side's ends, the outline is round and left to the disc tests below.
        float positionOnSide = Dot(from + direction * distance - a, side);
        if (distance < minDistance && positionOnSide >= 0 && positionOnSide <= side.SqrLength())
            minDistance = distance, hit = {distance, normal};
    }
    // Being behind all moved sides isn't enough: the start may still be outside a rounded corner
    // or a capsule's end, and a disc has no sides at all. The distance settles these cases.
    if (!isOutside && DistanceToHull(from) <= Radius) {
        hit = {0, -direction};
        return true;
    }
    // Tests the ray against the disc around each corner.
    for (int i = 0; Radius > 0 && i < PointCount; i++) {
        Vector2 offset = from - Points[i];
        // Solves for where the ray enters the disc, which relies on `direction` having length 1.
        // From 3 units away, heading for the center of a disc with radius 1, `b` is -3, `c` is 8
        // and `root` is 1, so the distance is 2. A negative `root` means a miss, and `b >= 0` that
        // the ray isn't getting closer.
        float b = Dot(offset, direction), c = offset.SqrLength() - Radius * Radius, root = b * b - c;
        if (root < 0 || b >= 0) continue;
        float distance = -b - std::sqrt(root);
        if (distance >= 0 && distance < minDistance)
            minDistance = distance, hit = {distance, (offset + direction * distance).Normalized()};
    }
    // The length is checked only here, so `hit` may have been written even if the result is false.
    return minDistance <= length;
}

}  // namespace Engine
