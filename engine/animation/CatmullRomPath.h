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
    Vector3 At(float share) const;
    float Length() const { return _lengths.empty() ? 0 : _lengths.back(); }

private:
    static constexpr int StepsPerSegment = 16;
    // `place` counts segments from the start, whatever their lengths.
    Vector3 AtSegment(float place) const;

    std::vector<Vector3> _points;
    // Length of the curve up to each step.
    std::vector<float> _lengths;
};

}  // namespace Engine
