#include "game/mechanics/paths/PositionControllers.h"

#include "game/app/App.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

namespace {

float Modulo(float value, float length) { return value - length * std::floor(value / length); }

}  // namespace

void PositionController::RegisterMover(Mover& mover, float initialPosition) {
    if (!_running.IsActive()) _places.push_back({mover, initialPosition});
}

void PositionController::SetOffset(float offset) {
    if (!_running.IsActive()) Shift(offset);
}

void PositionController::Run() {
    if (_running.IsActive() || _places.empty()) return;
    Advance(0, true);
    const bool isFixed = _places.front().Mover->UpdateMode() == Mover::UpdateModeEnum::Fixed;
    App::Pass& pass = isFixed ? App::FixedScheduler() : App::FrameScheduler();
    _running = pass.Subscribe([this] { Advance(Clocks::Current().Delta(), false); });
}

void PositionController::Reset() {
    _running.Dispose();
    _places.clear();
}

void PositionController::Advance(float seconds, bool teleports) {
    if (Shift(_velocity.Value() * _direction * seconds)) _direction = -_direction;
    for (const Place& place : _places) {
        if (!place.Mover) continue;
        const Vector3 target = _origin + Vector3(_path.GetPositionAt(place.Distance));
        if (teleports || place.Jumps) {
            place.Mover->TeleportTo(target);
        } else {
            place.Mover->MoveTo(target, seconds);
        }
    }
}

bool PingPongPositionController::Shift(float distance) {
    if (_places.empty()) return false;
    const auto [first, last] = std::ranges::minmax_element(_places, {}, &Place::Distance);
    // `room` is how far the whole row can move, and `start` is where in that range it is.
    const float start = first->Distance;
    const float room = PathLength() - (last->Distance - start);
    if (!(room > 0)) return false;
    const float unfolded = Modulo(start + distance, room * 2);
    const bool isReturning = unfolded > room;
    const float shift = (isReturning ? room * 2 - unfolded : unfolded) - start;
    for (Place& place : _places) place.Distance += shift;
    return isReturning;
}

bool SingleDirPositionController::Shift(float distance) {
    const float length = PathLength();
    if (!(length > 0)) return false;
    for (Place& place : _places) {
        place.Distance += distance;
        const bool isBeyond = place.Distance < 0 || place.Distance > length;
        if (isBeyond) place.Distance = Modulo(place.Distance, length);
        // A closed path has no gap to jump over.
        place.Jumps = isBeyond && !IsClosed();
    }
    return false;
}

}  // namespace Quarro
