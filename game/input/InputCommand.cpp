/*
 * Ends a pending command by itself once two limits have both passed: its lifetime in real seconds
 * and a minimum number of frames. `OnFrame` checks them on a frame subscription, which `Process`
 * ends and `Recover` starts again.
 */
#include "game/input/InputCommand.h"

#include "engine/flow/Clocks.h"
#include "game/app/App.h"

#include <algorithm>

namespace Quarro {

InputCommand::InputCommand(TypeKey kind, float lifetime) : _kind(kind), _lifetime(lifetime) {
    RestartLifetime(2);
}

void InputCommand::Process() {
    ++_processedCount;
    _lifetimeTimer.Dispose();
}

void InputCommand::Recover() {
    _processedCount = 0;
    RestartLifetime(2);
}

void InputCommand::KeepAlive() {
    // One frame more than usual, because `OnFrame` may still count down once in the current frame.
    if (!IsProcessed()) RestartLifetime(3);
}

void InputCommand::RestartLifetime(int minFrames) {
    // An endless command gets no timer.
    if (_lifetime >= std::numeric_limits<float>::max()) return;
    double now = Clocks::Current().Now(TimeKind::Real);
    if (!_lifetimeTimer.IsActive()) {
        _framesLeft = minFrames;
        _lifetimeTimer = App::FrameScheduler().Subscribe([this] { OnFrame(); });
    } else if (now >= _keepAliveUntil) {
        _framesLeft = minFrames;
    }
    _keepAliveUntil = now + _lifetime;
}

void InputCommand::OnFrame() {
    _framesLeft = std::max(0, _framesLeft - 1);
    // With a lifetime of 0 only the frames count: from 2, the first frame leaves 1 and the second
    // 0, which processes the command.
    if (_framesLeft == 0 && Clocks::Current().Now(TimeKind::Real) >= _keepAliveUntil) Process();
}

const Held<InputCommand>& EmptyInputCommand::Cached() {
    static const Held<InputCommand> cached{new EmptyInputCommand};
    return cached;
}

}  // namespace Quarro
