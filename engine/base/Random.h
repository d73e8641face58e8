#pragma once

#include <cstdint>

namespace Engine {

// Random numbers. The same seed gives the same numbers, so a game can be replayed exactly.
class Random {
public:
    explicit Random(std::uint64_t seed = 1) : _state(seed) {}

    // The generator for the game itself, on the main thread. The main loop sets its seed.
    static Random& Gameplay() {
        static Random random;
        return random;
    }
    // A separate generator for effects that are only seen or heard: particles, shakes, swings. Adding an
    // effect therefore doesn't change how a recorded run is replayed.
    static Random& Visual() {
        static Random random;
        return random;
    }
    void SetSeed(std::uint64_t seed) { _state = seed; }

    // SplitMix64: few steps, no weak seeds.
    std::uint64_t Next() {
        std::uint64_t z = (_state += 0x9e3779b97f4a7c15);
        z = (z ^ z >> 30) * 0xbf58476d1ce4e5b9;
        z = (z ^ z >> 27) * 0x94d049bb133111eb;
        return z ^ z >> 31;
    }
    // From 0 to 1, both included.
    float Value() { return static_cast<float>(Next() >> 40) / 0xffffff; }
    float Range(float min, float max) { return min + (max - min) * Value(); }
    // From `min` up to but not including `end`. An empty range gives `min`.
    int Range(int min, int end) {
        if (end <= min) return min;
        std::uint64_t count = static_cast<std::uint64_t>(static_cast<std::int64_t>(end) - min);
        return static_cast<int>(min + static_cast<std::int64_t>(Next() % count));
    }

private:
    std::uint64_t _state;
};

}  // namespace Engine
