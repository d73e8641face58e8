#pragma once

#include "engine/animation/Pose.h"

#include <algorithm>
#include <cmath>

namespace Engine {

// Plays a clip on a pose, which must outlive this object.
class ClipPlayback {
public:
    ClipPlayback() = default;
    ClipPlayback(const Pose::Binding& clip, bool loops, double rounds = 0)
        : _clip(&clip), _rounds(rounds), _loops(loops) {}

    // Null if there is no clip.
    const Clip* Source() const { return _clip ? _clip->Source.get() : nullptr; }
    // Position in rounds of the clip: 1.5 is halfway through the second. A clip that doesn't loop stops at 1.
    double Rounds() const { return _rounds; }
    bool IsOver() const { return !_loops && _rounds >= 1; }
    bool Loops() const { return _loops; }

    // Plays on for `seconds`, and calls `onEvent` for each event passed. A negative number plays backwards,
    // without events. The callback may replace this object with the playback of another clip.
    template <class F>
    void Advance(float seconds, F&& onEvent) {
        if (!_clip || IsOver()) return;
        const Clip& clip = *Source();
        double from = _rounds, length = clip.Length;
        double to = length > 0 ? from + seconds / length : 1;
        if (!_loops || length <= 0) to = std::min(to, 1.0);
        bool isFirst = std::exchange(_isFresh, false);
        _rounds = to;
        // The last round to search for events. Without looping, the first round (0) is the only one, even
        // when the clip has reached its end at 1.
        double lastRound = _loops && length > 0 ? to : std::min(to, 0.0);
        for (double round = std::floor(from); !clip.Events.empty() && round <= lastRound; ++round) {
            for (const ClipEvent& event : clip.Events) {
                double at = round + (length > 0 ? event.Time / length : 0);
                if ((at > from || (isFirst && at == from)) && at <= to) onEvent(event);
            }
        }
    }
    void AddTo(Pose& pose) const {
        if (!_clip) return;
        double progress = _loops ? _rounds - std::floor(_rounds) : std::min(_rounds, 1.0);
        pose.Add(*_clip, static_cast<float>(progress * Source()->Length));
    }

private:
    const Pose::Binding* _clip = nullptr;
    double _rounds = 0;
    bool _loops = false;
    bool _isFresh = true;
};

// Calls the method that `event.Call` names, unless it is empty. A missing method is logged. `player` is the
// object that plays the clip.
void CallMethodOf(const ClipEvent& event, SceneObject& player);

}  // namespace Engine
