/*
 * Picks random offsets once, in the constructor; `OffsetAt` then moves smoothly from each to the
 * next. The first and the last are zero, and those between them swing from side to side.
 */
#include "engine/animation/ShakePattern.h"

#include "engine/base/Random.h"
#include "engine/base/SmoothStep.h"

#include <algorithm>
#include <numbers>

namespace Engine {

namespace {

float Radians(float degrees) { return degrees * std::numbers::pi_v<float> / 180; }

}  // namespace

ShakePattern::ShakePattern(Vector2 strength, double seconds, const ShakeOptions& options) {
    Random& random = Random::Visual();
    // At least 2, so that there is an offset between the two zeros. For example, 10 swings per
    // second over 0.5 s make 5 swings, which need 6 offsets: 4 from the loop and the zeros.
    int swings = std::max(2, static_cast<int>(options.SwingsPerSecond * seconds));
    bool isAlongAxis = strength.X == 0 || strength.Y == 0;
    float degrees = isAlongAxis ? 180.0f * random.Range(0, 2) : random.Range(0.0f, 360.0f);
    _offsets.push_back({});
    for (int i = 1; i < swings; ++i) {
        // With 5 swings, the sizes fade from 1 through 0.8 and 0.6 to 0.4.
        float size = options.FadesOut ? 1 - static_cast<float>(i - 1) / static_cast<float>(swings) : 1;
        float spread = random.Range(-options.SpreadDegrees, options.SpreadDegrees);
        if (isAlongAxis) {
            // On a line, swings can't vary in direction, so they vary in size instead.
            size *= std::cos(Radians(degrees)) * std::cos(Radians(spread / 2));
            _offsets.push_back(strength * size);
            degrees += 180;
        } else {
            _offsets.push_back(strength * Vector2(std::cos(Radians(degrees)), std::sin(Radians(degrees))) *
                               size);
            degrees += 180 + spread;
        }
    }
    _offsets.push_back({});
}

Vector2 ShakePattern::OffsetAt(float t) const {
    float position = std::clamp(t, 0.0f, 1.0f) * static_cast<float>(_offsets.size() - 1);
    // At `t` = 1, the position is the last index. Stopping one short of it keeps `index + 1`
    // within the list, and the result is still the last offset.
    std::size_t index = std::min(static_cast<std::size_t>(position), _offsets.size() - 2);
    return Lerp(_offsets[index], _offsets[index + 1], SmoothStep(position - static_cast<float>(index)));
}

}  // namespace Engine
