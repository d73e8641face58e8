#include "engine/animation/CatmullRomPath.h"

#include <algorithm>

namespace Engine {

CatmullRomPath::CatmullRomPath(std::vector<Vector3> points) : _points(std::move(points)) {
    if (_points.empty()) return;
    _lengths.push_back(0);
    Vector3 previous = _points.front();
    for (std::size_t step = 1; step <= (_points.size() - 1) * StepsPerSegment; ++step) {
        Vector3 next = AtSegment(static_cast<float>(step) / StepsPerSegment);
        _lengths.push_back(_lengths.back() + Distance(previous, next));
        previous = next;
    }
}

Vector3 CatmullRomPath::At(float t) const {
    if (_points.empty()) return {};
    if (t <= 0 || Length() == 0) return _points.front();
    if (t >= 1) return _points.back();
    float distance = t * Length();
    auto next = std::lower_bound(_lengths.begin() + 1, _lengths.end() - 1, distance);
    float before = *(next - 1), length = *next - before;
    float step =
        static_cast<float>(next - _lengths.begin() - 1) + (length > 0 ? (distance - before) / length : 0);
    return AtSegment(step / StepsPerSegment);
}

Vector3 CatmullRomPath::AtSegment(float position) const {
    int last = static_cast<int>(_points.size()) - 1;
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
