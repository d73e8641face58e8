#include "game/story/cutscenes/CutscenePlayer.h"

#include "engine/graphics/Camera.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(CutscenePlayer);

void CutscenePlayer::Describe(Description<CutscenePlayer>& fields) {
    fields.Require("MainDirector", &CutscenePlayer::_mainDirector)
        .Add("SubDirectors", &CutscenePlayer::_subDirectors)
        .Require("PlayableDialogAdapter", &CutscenePlayer::_dialogAdapter)
        .Method<&CutscenePlayer::CompleteCutscene>("CompleteCutscene");
}

void CutscenePlayer::Configure(std::shared_ptr<const Timeline> timeline, Camera* camera, IDialogs& dialogs) {
    _dialogAdapter->Configure(dialogs);
    _mainDirector->SetTimeline(std::move(timeline));
    _mainDirector->Camera = camera;
    for (const Ref<TimelineDirector>& director : _subDirectors) director->Camera = camera;
    State.Set(CutsceneStateEnum::Ready);
}

void CutscenePlayer::Play() {
    _mainDirector->Play();
    State.Set(CutsceneStateEnum::Playing);
}

}  // namespace Quarro
