/*
 * Stores a path as points and finds positions along it by distance. The length is kept beside the
 * points, and the constructors that take arguments and both extending methods go through
 * `SetPoints`, which keeps the two in step.
 */
#include "game/content/objects/Curve.h"

#include "engine/data/DataError.h"
#include "engine/data/Describe.h"

#include <algorithm>
#include <cmath>

namespace Quarro::Paths {

// Returns the point one cell beyond the end of a path. `neighbour` is the point next to the end.
static Vector2 PointBeyond(Vector2 end, Vector2 neighbour) { return end + (end - neighbour).Normalized(); }

void Curve::Describe(Description<Curve>& fields) {
    fields.Add("p", &Curve::_points).Add("l", &Curve::_length);
}

void Curve::AfterRead(const Json&) {
    // Comparisons with NaN are false, so a single bad coordinate could upset `GetPositionAt`,
    // `IsClosed` and equality without any error.
    for (Vector2 point : _points) {
        if (!std::isfinite(point.X) || !std::isfinite(point.Y)) throw DataError("a point isn't finite");
    }
}

Curve::Curve(int count) {
    // The first call adds a point at the default position, the second one to its right, and later
    // ones continue that line. A count of zero or less leaves the path empty.
    for (int i = 0; i < count; ++i) ExtendEnd();
}

void Curve::SetPoints(std::vector<Vector2> points) {
    _points = std::move(points);
    _length = 0;
    for (std::size_t i = 1; i < _points.size(); ++i) _length += Distance(_points[i - 1], _points[i]);
}

// The new point is one cell away however long the last segment is: after (0, 0) and (0, 3) comes
// (0, 4), not (0, 6).
void Curve::ExtendEnd() {
    std::vector<Vector2> points = _points;
    std::size_t count = points.size();
    if (count == 0)
        points.push_back({});
    else
        points.push_back(count == 1 ? points[0] + Vector2::Right()
                                    : PointBeyond(points[count - 1], points[count - 2]));
    SetPoints(std::move(points));
}

void Curve::ExtendStart() {
    std::vector<Vector2> points = _points;
    std::size_t count = points.size();
    if (count == 0)
        points.push_back({});
    else
        points.insert(points.begin(),
                      count == 1 ? points[0] - Vector2::Right() : PointBeyond(points[0], points[1]));
    SetPoints(std::move(points));
}

bool Curve::IsClosed() const {
    return _points.size() >= 2 && Distance(_points.front(), _points.back()) < 0.001f;
}

Vector2 Curve::GetPositionAt(float distance) const {
    if (_points.empty()) return {};
    for (std::size_t i = 1; i < _points.size(); ++i) {
        float length = Distance(_points[i - 1], _points[i]);
        // Along (0, 0), (2, 0), (2, 3), a distance of 3 uses up the first segment's 2, and the
        // remaining 1 of 3 gives (2, 1). A segment of zero length fails this test unless the
        // distance is negative, so it is skipped without dividing by zero.
        if (distance < length)
            return Lerp(_points[i - 1], _points[i], std::clamp(distance / length, 0.0f, 1.0f));
        distance -= length;
    }
    return _points.back();
}

bool Curve::operator==(const Curve& other) const {
    // The limit is on the squared distance, so points match if they are less than 0.00001 cells
    // apart. Paths with different point counts are never equal.
    return std::ranges::equal(_points, other._points,
                              [](Vector2 a, Vector2 b) { return (a - b).SqrLength() < 1e-10f; });
}

}  // namespace Quarro::Paths
