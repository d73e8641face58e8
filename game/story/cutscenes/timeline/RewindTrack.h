#pragma once

#include "engine/animation/Timeline.h"
#include "game/Namespaces.h"

namespace Quarro {

struct RewindClip : TimelineClip {
    static void Describe(Description<RewindClip>& fields);
    // Minimum seconds between two jumps from this clip.
    float MinDelay = 0;
};

// The timeline track "Rewind", which only winds forward: when its object's `ClickDetector` reports a tap, the
// timeline jumps to the end of the current clip.
class RewindTrack : public TimelineTrackOf<RewindClip> {
public:
    bool MovesTime() const override { return true; }
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

}  // namespace Quarro
