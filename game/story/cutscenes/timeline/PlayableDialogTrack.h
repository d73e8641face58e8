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

// "Dialog": makes characters speak, and holds the timeline at the end of a clip until the player has read it.
// Overlapping clips are one conversation, held at the end of the last one. For a `PlayableDialogAdapter`.
class PlayableDialogTrack : public TimelineTrackOf<PlayableDialogClip> {
public:
    bool MovesTime() const override { return true; }
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

}  // namespace Quarro
