#pragma once

#include "engine/animation/Pose.h"

#include <algorithm>
#include <cmath>

namespace Engine {

// Plays a clip on a pose, which must outlive this object.
class ClipPlayback {
public:
    ClipPlayback() = default;
    ClipPlayback(const Pose::Binding& binding, bool loops, double positionInRounds = 0)
        : _binding(&binding), _positionInRounds(positionInRounds), _loops(loops) {}

    // Null if there is no clip.
    const Clip* GetClip() const { return _binding ? _binding->Clip.get() : nullptr; }
    // 1.5 is halfway through the second round. A clip that doesn't loop stops at 1.
    double PositionInRounds() const { return _positionInRounds; }
    bool IsOver() const { return !_loops && _positionInRounds >= 1; }
    bool Loops() const { return _loops; }

    // Plays on for `seconds`, and calls `onEvent` for each event passed. A negative number plays backwards,
    // without events. The callback may replace this object with the playback of another clip.
    template <class F>
    void Advance(float seconds, F&& onEvent) {
        if (!_binding || IsOver()) return;
        const Clip& clip = *GetClip();
        double from = _positionInRounds, length = clip.Length;
        double to = length > 0 ? from + seconds / length : 1;
        if (!_loops || length <= 0) to = std::min(to, 1.0);
        bool isFirstAdvance = !std::exchange(_hasAdvanced, true);
        _positionInRounds = to;
        // The last round to search for events. A clip that doesn't loop only has round 0, even at its end,
        // where `to` is 1.
        double lastRound = _loops && length > 0 ? to : std::min(to, 0.0);
        for (double round = std::floor(from); !clip.Events.empty() && round <= lastRound; ++round) {
            for (const ClipEvent& event : clip.Events) {
                double eventPosition = round + (length > 0 ? event.Time / length : 0);
                if ((eventPosition > from || (isFirstAdvance && eventPosition == from)) &&
                    eventPosition <= to)
                    onEvent(event);
            }
        }
    }
    void ApplyTo(Pose& pose) const {
        if (!_binding) return;
        double progress =
            _loops ? _positionInRounds - std::floor(_positionInRounds) : std::min(_positionInRounds, 1.0);
        pose.Apply(*_binding, static_cast<float>(progress * GetClip()->Length));
    }

private:
    const Pose::Binding* _binding = nullptr;
    double _positionInRounds = 0;
    bool _loops = false;
    bool _hasAdvanced = false;
};

// Calls the method that `event.Call` names, unless it is empty. A missing method is logged. `root` is the
// object that plays the clip.
void CallEventMethod(const ClipEvent& event, SceneObject& root);

}  // namespace Engine
