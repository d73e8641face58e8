#pragma once

#include "engine/input/FingerTouch.h"

#include <array>
#include <cstdint>
#include <span>

namespace Engine {

// Follows the fingers on the screen from frame to frame, or from step to step. `id` is whatever number the
// system gives a finger.
class FingerTouches {
public:
    static constexpr int MaxTouches = 10;

    std::span<const FingerTouch> All() const { return {_touches.data(), static_cast<std::size_t>(_count)}; }

    void Press(std::int64_t id, Vector2 position, float pressure);
    void Move(std::int64_t id, Vector2 position, float pressure);
    void Lift(std::int64_t id, FingerPhase endPhase);
    void CancelAll();
    // Begins the next frame or step.
    void Advance();

private:
    struct TouchState {
        std::int64_t Id = 0;
        bool IsDown = false;
        // The touch began and ended within one frame or step, so its end is reported in the next one.
        bool IsEndPending = false;
        FingerPhase EndPhase = FingerPhase::Ended;
    };
    // Returns the index of a finger that is down; -1 if there is none with this id.
    int Find(std::int64_t id) const;
    int LowestFreeFinger() const;
    void End(int index, FingerPhase endPhase);

    std::array<FingerTouch, MaxTouches> _touches;
    std::array<TouchState, MaxTouches> _states;
    int _count = 0;
};

}  // namespace Engine
