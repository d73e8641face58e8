#pragma once

#include "engine/animation/Timeline.h"
#include "game/Namespaces.h"

namespace Quarro {

// The timeline track "TimeLoop": once a clip has been reached, the timeline repeats that clip forever. The
// cutscene only ends if `CompleteCutscene` is called during that clip.
class TimeLoopTrack : public TimelineTrackOf<TimelineClip> {
public:
    bool MovesTime() const override { return true; }
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

}  // namespace Quarro
