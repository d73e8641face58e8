#pragma once

#include "engine/animation/TimelineDirector.h"
#include "engine/base/EnumNames.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/story/cutscenes/timeline/PlayableDialogAdapter.h"

#include <string>

namespace Quarro {

NAMED_ENUM(CutsceneStateEnum, NotReady = 0, Ready = 1, Playing = 2, Complete = 3, Error = 4)

// Plays the cutscene that its object is part of. The cutscene ends when `CompleteCutscene` is called, usually
// by the timeline.
class CutscenePlayer : public ComponentOf<CutscenePlayer> {
public:
    static void Describe(Description<CutscenePlayer>& fields);

    void Configure(std::shared_ptr<const Timeline> timeline, Camera* camera, IDialogs& dialogs);
    void Play();
    void CompleteCutscene() { State.Set(CutsceneStateEnum::Complete); }
    // Destroys an object that the story no longer needs, and releases all assets that are now unused. `path`
    // is relative to this component's object.
    void DestroyPart(std::string path);

    Property<CutsceneStateEnum> State;

private:
    static Task<> ReleaseUnusedAssets();

    Ref<TimelineDirector> _mainDirector;
    // Other directors in the cutscene, which have timelines of their own.
    std::vector<Ref<TimelineDirector>> _subDirectors;
    Ref<PlayableDialogAdapter> _dialogAdapter;
};

}  // namespace Quarro
