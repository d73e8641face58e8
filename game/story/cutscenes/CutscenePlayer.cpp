/*
 * Runs the timeline of one cutscene and publishes its progress in `State`. `Configure` has to come
 * before `Play`, because it gives the main director its timeline and the dialog adapter its
 * `IDialogs`. After that the timeline is in charge: it can call `CompleteCutscene` and
 * `DestroyPart` by the names under which `Describe` registers them.
 */
#include "game/story/cutscenes/CutscenePlayer.h"

#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

namespace Quarro {

REGISTER_COMPONENT(CutscenePlayer);

void CutscenePlayer::Describe(Description<CutscenePlayer>& fields) {
    fields.Require("MainDirector", &CutscenePlayer::_mainDirector)
        .Add("SubDirectors", &CutscenePlayer::_subDirectors)
        .Require("PlayableDialogAdapter", &CutscenePlayer::_dialogAdapter)
        .Method<&CutscenePlayer::CompleteCutscene>("CompleteCutscene")
        .Method<&CutscenePlayer::DestroyPart>("DestroyPart");
}

void CutscenePlayer::Configure(std::shared_ptr<const Timeline> timeline, Camera* camera, IDialogs& dialogs) {
    _dialogAdapter->Configure(dialogs);
    _mainDirector->SetTimeline(std::move(timeline));
    _mainDirector->Camera = camera;
    // The other directors get only the camera, since they have their own timelines. `Play` doesn't
    // start them.
    for (const Ref<TimelineDirector>& director : _subDirectors) director->Camera = camera;
    State.Set(CutsceneStateEnum::Ready);
}

void CutscenePlayer::Play() {
    _mainDirector->Play();
    State.Set(CutsceneStateEnum::Playing);
}

void CutscenePlayer::DestroyPart(std::string path) {
    SceneObject* found = Object().Find(path);
    // A path that matches nothing only leaves a warning, so the rest of the cutscene plays on.
    if (!found) return Log::Warning("A cutscene can't destroy \"" + path + "\": it has no such part");
    found->Destroy();
    UntilDestroyed.Run(ReleaseUnusedAssets(), "releasing pictures of a cutscene");
}

Task<> CutscenePlayer::ReleaseUnusedAssets() {
    // The destroyed objects keep their images until this frame ends.
    co_await DelayFrames(1);
    Assets::Current().ReleaseUnused();
}

}  // namespace Quarro
