#pragma once

#include "game/app/values/DirectionEnum.h"

#include <utility>

namespace Quarro {

// Detects flicks of a stick: from the middle straight to one side, and back at once.
class StickFlick {
public:
    static constexpr double MostSeconds = 0.2;

    // Returns where the stick was flicked as soon as it is back, otherwise None. `now` is in real seconds.
    DirectionEnum Check(DirectionEnum direction, double now) {
        if (direction == DirectionEnum::None) {
            DirectionEnum way = std::exchange(_way, DirectionEnum::None);
            return way != Elsewhere && now - _start <= MostSeconds ? way : DirectionEnum::None;
        }
        if (_way == DirectionEnum::None) {
            _way = direction;
            _start = now;
        } else if (direction != _way) {
            _way = Elsewhere;
        }
        return DirectionEnum::None;
    }
    // A stick that is already held doesn't count as a flick.
    void Ignore() { _way = Elsewhere; }

private:
    // The stick changed direction on the way.
    static constexpr DirectionEnum Elsewhere = DirectionEnum::All;

    DirectionEnum _way = DirectionEnum::None;
    double _start = 0;
};

}  // namespace Quarro
