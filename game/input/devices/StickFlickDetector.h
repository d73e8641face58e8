#pragma once

#include "game/app/values/DirectionEnum.h"

#include <utility>

namespace Quarro {

// Detects flicks of a stick: from the middle straight to one side, and back at once.
class StickFlickDetector {
public:
    static constexpr double MaxSeconds = 0.2;

    // Returns a flick's direction as soon as the stick is back in the middle, otherwise None. `now` is in
    // real seconds.
    DirectionEnum DetectFlick(DirectionEnum direction, double now) {
        if (direction == DirectionEnum::None) {
            DirectionEnum flickDirection = std::exchange(_direction, DirectionEnum::None);
            return flickDirection != NotAFlick && now - _startTime <= MaxSeconds ? flickDirection
                                                                                 : DirectionEnum::None;
        }
        if (_direction == DirectionEnum::None) {
            _direction = direction;
            _startTime = now;
        } else if (direction != _direction) {
            _direction = NotAFlick;
        }
        return DirectionEnum::None;
    }
    // Ignores the stick until it is back in the middle.
    void IgnoreUntilReleased() { _direction = NotAFlick; }

private:
    // Marks a push that can't become a flick: the stick has changed direction, or was already held when
    // `IgnoreUntilReleased` was called.
    static constexpr DirectionEnum NotAFlick = DirectionEnum::All;

    DirectionEnum _direction = DirectionEnum::None;
    double _startTime = 0;
};

}  // namespace Quarro
