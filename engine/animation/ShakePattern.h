#pragma once

#include "engine/base/Vector2.h"

#include <vector>

namespace Engine {

struct ShakeOptions {
    int SwingsPerSecond = 10;
    // Each swing goes back the other way, give or take this many degrees; 0 keeps all swings on one line. A
    // shake along a single axis varies the size of its swings instead.
    float SpreadDegrees = 90;
    bool FadesOut = true;
};

// Offsets that swing to and fro around zero, where they also start and end.
class ShakePattern {
public:
    ShakePattern(Vector2 strength, double seconds, const ShakeOptions& options);
    // `t` is 0 at the start of the shake and 1 at its end.
    Vector2 OffsetAt(float t) const;

private:
    std::vector<Vector2> _offsets;
};

}  // namespace Engine
