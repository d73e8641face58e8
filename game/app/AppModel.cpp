#include "game/app/AppModel.h"

#include "engine/flow/Operators.h"

namespace Quarro {

Stream<Unit> AppModel::EverySceneLoad(GameSceneEnum kind) const {
    // Filtered before `SwitchLatest`, so that a scene of another kind doesn't end the wait for this one.
    return CurrentScene |
           Where([kind](const Held<Scenes::SceneModel>& scene) { return scene && scene->Type == kind; }) |
           Select([](const Held<Scenes::SceneModel>& scene) {
               return scene->Initialized | Where([](bool initialized) { return initialized; }) | First() |
                      Select([](bool) { return Unit{}; });
           }) |
           SwitchLatest();
}

}  // namespace Quarro
