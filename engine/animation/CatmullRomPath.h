#pragma once

#include "engine/base/Vector3.h"

#include <vector>

namespace Engine {

// A smooth curve through points, followed at constant speed.
class CatmullRomPath {
public:
    CatmullRomPath() = default;
    explicit CatmullRomPath(std::vector<Vector3> points);

    // 0 is the first point, 1 the last. Values outside that range are clamped.
    Vector3 PointAt(float t) const;
    float Length() const { return _lengthAtStep.empty() ? 0 : _lengthAtStep.back(); }

private:
    static constexpr int StepsPerSegment = 16;
    // `position` counts segments: 1.5 is halfway between the second and third points.
    Vector3 PointAtSegment(float position) const;

    std::vector<Vector3> _points;
    // Length of the curve up to each step.
    std::vector<float> _lengthAtStep;
};

}  // namespace Engine
