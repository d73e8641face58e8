/*
 * Keeps a distance along the path for each mover, shifts these distances in every step and sends
 * the movers to the matching points. Run places the movers at once, then subscribes to frames or
 * fixed steps, as the first mover demands. The two subclasses differ in how they treat distances
 * beyond the ends.
 */
#include "game/mechanics/paths/PositionControllers.h"

#include "game/app/App.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

namespace {

// Unlike std::fmod, wraps negative values upwards: -1 on a length of 10 becomes 9. The length must
// not be 0.
float Modulo(float value, float length) { return value - length * std::floor(value / length); }

}  // namespace

void PositionController::RegisterMover(Mover& mover, float initialPosition) {
    if (!_updates.IsActive()) _movers.push_back({mover, initialPosition});
}

void PositionController::SetOffset(float offset) {
    if (!_updates.IsActive()) ShiftAndCheckTurn(offset);
}

void PositionController::Run() {
    if (_updates.IsActive() || _movers.empty()) return;
    Advance(0, true);
    const bool usesFixedSteps = _movers.front().Mover->UpdateMode() == Mover::UpdateModeEnum::Fixed;
    App::Pass& pass = usesFixedSteps ? App::FixedScheduler() : App::FrameScheduler();
    _updates = pass.Subscribe([this] { Advance(Clocks::Current().Delta(), false); });
}

void PositionController::Reset() {
    _updates.Dispose();
    _movers.clear();
}

void PositionController::Advance(float seconds, bool mustTeleport) {
    if (ShiftAndCheckTurn(_velocity.Value() * _direction * seconds)) _direction = -_direction;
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

// Treats the way there and back as one loop of twice the range, and folds the second half back. On
// a path of 10 with movers at 2 and 6, the range is 6. A shift by 5 gives 7, which folds to 5, so
// the movers end at 5 and 9 and turn back.
bool PingPongPositionController::ShiftAndCheckTurn(float distance) {
    if (_movers.empty()) return false;
    const auto [first, last] = std::ranges::minmax_element(_movers, {}, &MoverState::Distance);
    // `rowRange` is how far the whole row of movers can move; `rowPosition` is where in that range it is now.
    const float rowPosition = first->Distance;
    const float rowRange = PathLength() - (last->Distance - rowPosition);
    if (!(rowRange > 0)) return false;
    const float unfoldedPosition = Modulo(rowPosition + distance, rowRange * 2);
    const bool isReturning = unfoldedPosition > rowRange;
    const float shift = (isReturning ? rowRange * 2 - unfoldedPosition : unfoldedPosition) - rowPosition;
    for (MoverState& state : _movers) state.Distance += shift;
    return isReturning;
}

bool SingleDirPositionController::ShiftAndCheckTurn(float distance) {
    const float length = PathLength();
    if (!(length > 0)) return false;
    for (MoverState& state : _movers) {
        // On an open path of 10, a mover at 9.9 that goes 0.3 further ends at 0.2. It is
        // teleported there, since moving it would drag it back across the level.
        state.Distance += distance;
        const bool isOffPath = state.Distance < 0 || state.Distance > length;
        if (isOffPath) state.Distance = Modulo(state.Distance, length);
        // A closed path has no gap to jump over.
        state.Jumps = isOffPath && !IsClosed();
    }
    return false;
}

}  // namespace Quarro
