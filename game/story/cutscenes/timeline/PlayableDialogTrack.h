#pragma once

#include "engine/animation/Timeline.h"
#include "game/app/values/DialogIdEnum.h"

namespace Quarro {

struct PlayableDialogClip : TimelineClip {
    static void Describe(Description<PlayableDialogClip>& fields);
    // Throws if there is no such line.
    void AfterRead(const Json& json);

    DialogIdEnum Dialog = DialogIdEnum::Undefined;
    int MessageIndex = 0;
};

// The timeline track "Dialog": shows a line for each clip through its object's `PlayableDialogAdapter`, and
// stops the timeline at the end of the clip until the player has read the line. Overlapping clips are one
// conversation: the timeline stops only at the end of the last one.
class PlayableDialogTrack : public TimelineTrackOf<PlayableDialogClip> {
public:
    bool MovesTime() const override { return true; }
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

}  // namespace Quarro
