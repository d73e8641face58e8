#pragma once

#include "game/app/values/DirectionEnum.h"

#include <utility>

namespace Quarro {

// Notices that a stick has been flicked: from its middle straight to one side, and back at once.
class StickFlick {
public:
    static constexpr double MostSeconds = 0.2;

    // Where it went, in the moment in which it is back; else none. `now` is in real seconds.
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
    // What is held already is none.
    void Ignore() { _way = Elsewhere; }

private:
    // It has turned on its way.
    static constexpr DirectionEnum Elsewhere = DirectionEnum::All;

    DirectionEnum _way = DirectionEnum::None;
    double _start = 0;
};

}  // namespace Quarro
