/*
 * Derives one flag from two others, which must stay declared before it, because members are
 * constructed in that order.
 */
#include "game/app/SceneModel.h"

#include "engine/flow/Operators.h"

namespace Quarro::Scenes {

SceneModel::SceneModel(GameSceneEnum type)
    : Type(type),
      Initialized(CombineLatest(UiLoaded, SceneLoaded) |
                  Select([](bool ui, bool scene) { return ui && scene; }) | ToProperty(false)) {}

}  // namespace Quarro::Scenes
