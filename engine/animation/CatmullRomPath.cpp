/*
 * Measures a Catmull-Rom spline in short straight steps, then uses the table of lengths to turn a
 * fraction of the total length into a position on the curve.
 */
#include "engine/animation/CatmullRomPath.h"

#include <algorithm>

namespace Engine {

CatmullRomPath::CatmullRomPath(std::vector<Vector3> points) : _points(std::move(points)) {
    if (_points.empty()) return;
    _lengthAtStep.push_back(0);
    Vector3 previous = _points.front();
    // Entry i of the table belongs to segment position i / 16. Three points make two segments and
    // thus 33 entries, including the 0 at the start.
    for (std::size_t step = 1; step <= (_points.size() - 1) * StepsPerSegment; ++step) {
        Vector3 next = PointAtSegment(static_cast<float>(step) / StepsPerSegment);
        _lengthAtStep.push_back(_lengthAtStep.back() + Distance(previous, next));
        previous = next;
    }
}

Vector3 CatmullRomPath::PointAt(float t) const {
    if (_points.empty()) return {};
    // A length of 0 includes a path of a single point, which has no segment to evaluate.
    if (t <= 0 || Length() == 0) return _points.front();
    if (t >= 1) return _points.back();
    float distance = t * Length();
    // The search range keeps both `next - 1` and `next` valid. With the lengths 0, 2 and 3, a
    // distance of 2.5 finds the 3 and gives step 1.5.
    auto next = std::lower_bound(_lengthAtStep.begin() + 1, _lengthAtStep.end() - 1, distance);
    float stepStart = *(next - 1), stepLength = *next - stepStart;
    float step = static_cast<float>(next - _lengthAtStep.begin() - 1) +
                 (stepLength > 0 ? (distance - stepStart) / stepLength : 0);
    return PointAtSegment(step / StepsPerSegment);
}

Vector3 CatmullRomPath::PointAtSegment(float position) const {
    int last = static_cast<int>(_points.size()) - 1;
    // The end of the path belongs to the last segment: with three points, position 2 becomes
    // segment 1 with `t` = 1.
    int segment = std::min(static_cast<int>(position), last - 1);
    float t = position - static_cast<float>(segment);
    const Vector3 &b = _points[segment], &c = _points[segment + 1];
    // The curve also depends on the points before and after the segment. At the ends of the path, where one
    // is missing, continue the segment in a straight line.
    Vector3 a = segment > 0 ? _points[segment - 1] : b + b - c;
    Vector3 d = segment + 2 <= last ? _points[segment + 2] : c + c - b;
    return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) +
            (b * 3 - a - c * 3 + d) * (t * t * t)) *
           0.5f;
}

}  // namespace Engine
