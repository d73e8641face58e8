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

// The timeline track "Dialog": each clip shows a line through the `PlayableDialogAdapter` of the track's
// object. Clips that overlap form one conversation. The timeline stops at the end of a conversation until the
// player has read all its lines, and jumps there if he has read them sooner.
class PlayableDialogTrack : public TimelineTrackOf<PlayableDialogClip> {
public:
    bool MovesTime() const override { return true; }
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

}  // namespace Quarro
