#pragma once

#include "engine/animation/Timeline.h"
#include "game/Namespaces.h"

namespace Quarro {

struct RewindClip : TimelineClip {
    static void Describe(Description<RewindClip>& fields);
    // Minimum seconds between two jumps.
    float MinDelay = 0;
};

// "Rewind": a tap jumps to the end of the clip. For a `ClickDetector`.
class RewindTrack : public TimelineTrackOf<RewindClip> {
public:
    bool MovesTime() const override { return true; }
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

}  // namespace Quarro
