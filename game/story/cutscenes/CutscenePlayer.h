#pragma once

#include "engine/animation/TimelineDirector.h"
#include "engine/base/EnumNames.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/story/cutscenes/timeline/PlayableDialogAdapter.h"

#include <string>

namespace Quarro {

NAMED_ENUM(CutsceneStateEnum, NotReady = 0, Ready = 1, Playing = 2, Complete = 3, Error = 4)

// Plays the cutscene whose world it is part of. The cutscene's own timeline says when it is over.
class CutscenePlayer : public ComponentOf<CutscenePlayer> {
public:
    static void Describe(Description<CutscenePlayer>& fields);

    void Configure(std::shared_ptr<const Timeline> timeline, Camera* camera, IDialogs& dialogs);
    void Play();
    void CompleteCutscene() { State.Set(CutsceneStateEnum::Complete); }
    // Destroys a part of the world that the story is done with, and releases pictures that only it needed.
    void Leave(std::string part);

    Property<CutsceneStateEnum> State;

private:
    static Task<> ReleasePictures();

    Ref<TimelineDirector> _mainDirector;
    // Directors in the cutscene's world that have timelines of their own.
    std::vector<Ref<TimelineDirector>> _subDirectors;
    Ref<PlayableDialogAdapter> _dialogAdapter;
};

}  // namespace Quarro
