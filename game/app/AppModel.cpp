#include "game/app/AppModel.h"

#include "engine/flow/Operators.h"

namespace Quarro {

Stream<Unit> AppModel::EverySceneLoad(GameSceneEnum kind) const {
    // Scenes of other kinds are filtered out before `SwitchLatest`, so that opening one doesn't cancel the
    // wait for a scene of this kind to load.
    return CurrentScene |
           Where([kind](const Held<Scenes::SceneModel>& scene) { return scene && scene->Type == kind; }) |
           Select([](const Held<Scenes::SceneModel>& scene) {
               return scene->Initialized | Where([](bool initialized) { return initialized; }) | First() |
                      Select([](bool) { return Unit{}; });
           }) |
           SwitchLatest();
}

}  // namespace Quarro
