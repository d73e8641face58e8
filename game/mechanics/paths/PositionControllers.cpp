#include "game/mechanics/paths/PositionControllers.h"

#include "game/app/App.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

namespace {

float Modulo(float value, float length) { return value - length * std::floor(value / length); }

}  // namespace

void PositionController::RegisterMover(Mover& mover, float initialPosition) {
    if (!_running.IsActive()) _movers.push_back({mover, initialPosition});
}

void PositionController::SetOffset(float offset) {
    if (!_running.IsActive()) Shift(offset);
}

void PositionController::Run() {
    if (_running.IsActive() || _movers.empty()) return;
    Advance(0, true);
    const bool isFixed = _movers.front().Mover->UpdateMode() == Mover::UpdateModeEnum::Fixed;
    App::Pass& pass = isFixed ? App::FixedScheduler() : App::FrameScheduler();
    _running = pass.Subscribe([this] { Advance(Clocks::Current().Delta(), false); });
}

void PositionController::Reset() {
    _running.Dispose();
    _movers.clear();
}

void PositionController::Advance(float seconds, bool mustTeleport) {
    if (Shift(_velocity.Value() * _direction * seconds)) _direction = -_direction;
    for (const MoverState& state : _movers) {
        if (!state.Mover) continue;
        const Vector3 target = _origin + Vector3(_path.GetPositionAt(state.Distance));
        if (mustTeleport || state.Jumps) {
            state.Mover->TeleportTo(target);
        } else {
            state.Mover->MoveTo(target, seconds);
        }
    }
}

bool PingPongPositionController::Shift(float distance) {
    if (_movers.empty()) return false;
    const auto [first, last] = std::ranges::minmax_element(_movers, {}, &MoverState::Distance);
    // `range` is how far the whole row of movers can move, and `start` is where in that range it is now.
    const float start = first->Distance;
    const float range = PathLength() - (last->Distance - start);
    if (!(range > 0)) return false;
    const float unfolded = Modulo(start + distance, range * 2);
    const bool isReturning = unfolded > range;
    const float shift = (isReturning ? range * 2 - unfolded : unfolded) - start;
    for (MoverState& state : _movers) state.Distance += shift;
    return isReturning;
}

bool SingleDirPositionController::Shift(float distance) {
    const float length = PathLength();
    if (!(length > 0)) return false;
    for (MoverState& state : _movers) {
        state.Distance += distance;
        const bool isBeyond = state.Distance < 0 || state.Distance > length;
        if (isBeyond) state.Distance = Modulo(state.Distance, length);
        // A closed path has no gap to jump over.
        state.Jumps = isBeyond && !IsClosed();
    }
    return false;
}

}  // namespace Quarro
