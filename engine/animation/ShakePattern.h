#pragma once

#include "engine/base/Vector2.h"

#include <vector>

namespace Engine {

struct Shaking {
    // Swings per second.
    int Vibrato = 10;
    // How many degrees a swing may deviate from straight back; 0 keeps to one line.
    float Randomness = 90;
    bool FadesOut = true;
};

// Swings to and fro around zero; starts and ends there.
class ShakePattern {
public:
    ShakePattern(Vector2 strength, double seconds, const Shaking& shaking);
    Vector2 At(float share) const;

private:
    std::vector<Vector2> _turns;
};

}  // namespace Engine
