#include "game/app/AppModel.h"

#include "engine/flow/Operators.h"

namespace Quarro {

Stream<Unit> AppModel::EverySceneLoad(GameSceneEnum kind) const {
    // A scene of another kind does not end the wait for one of this kind.
    return CurrentScene |
           Where([kind](const Held<Scenes::SceneModel>& scene) { return scene && scene->Type == kind; }) |
           Select([](const Held<Scenes::SceneModel>& scene) {
               return scene->Initialized | Where([](bool initialized) { return initialized; }) | First() |
                      Select([](bool) { return Unit{}; });
           }) |
           SwitchLatest();
}

}  // namespace Quarro
