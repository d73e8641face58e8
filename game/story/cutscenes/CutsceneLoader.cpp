/*
 * Turns a cutscene's two assets into live objects below the loader's own object, and hands their
 * player both to the caller and to whoever observes `Player`. The first call moves `State` away
 * from `NotLoading` and nothing here moves it back, so later calls get null. A missing asset, a
 * template without a `CutscenePlayer` or a thrown exception all end in the `Error` state.
 */
#include "game/story/cutscenes/CutsceneLoader.h"

#include "engine/base/Log.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Wiring.h"
#include "game/app/CamerasModel.h"

namespace Quarro {

REGISTER_COMPONENT(CutsceneLoader);

void CutsceneLoader::Construct(CamerasModel& cameras, IDialogs& dialogs) {
    _cameras = &cameras;
    _dialogs = &dialogs;
}

CutscenePlayer* CutsceneLoader::LoadCutscene(const CutsceneItem& cutscene) {
    if (State.Value() != CutsceneLoadingStateEnum::NotLoading) return nullptr;
    State.Set(CutsceneLoadingStateEnum::Loading);
    CutscenePlayer* player = nullptr;
    try {
        player = CreateObjects(cutscene);
    } catch (const std::exception& error) {
        Log::Error("Unable to load cutscene world " + cutscene.WorldRef.Address + "! " + error.what());
    }
    // Set before `State`, so that an observer who sees `LoadingComplete` finds the player already
    // there.
    Player.Set(player);
    State.Set(player ? CutsceneLoadingStateEnum::LoadingComplete : CutsceneLoadingStateEnum::Error);
    return player;
}

CutscenePlayer* CutsceneLoader::CreateObjects(const CutsceneItem& cutscene) {
    std::shared_ptr<Timeline> timeline = cutscene.TimelineRef.TryLoad();
    std::shared_ptr<Template> world = cutscene.WorldRef.TryLoad();
    // Both assets are checked before giving up, so the log names both if both are missing.
    if (!timeline) Log::Error("Unable to load cutscene timeline " + cutscene.TimelineRef.Address + "!");
    if (!world) Log::Error("Unable to load cutscene world " + cutscene.WorldRef.Address + "!");
    if (!timeline || !world) return nullptr;
    auto* player = world->Instantiate(Object(), Wiring::ContainerOf(Object())).GetBelow<CutscenePlayer>();
    if (player) player->Configure(timeline, _cameras->World.Value().Get(), *_dialogs);
    return player;
}

}  // namespace Quarro
