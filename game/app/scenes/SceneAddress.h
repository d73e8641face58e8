#pragma once

#include "engine/data/Description.h"
#include "game/app/GameSceneEnum.h"

#include <string>

namespace Installers {

// Names the asset of a scene that isn't named after its kind. `Address` is its path below "scenes/".
struct SceneAddress {
    static void Describe(Description<SceneAddress>& fields);

    Quarro::GameSceneEnum Scene = Quarro::GameSceneEnum::EmptyScene;
    std::string Address;
};

}  // namespace Installers
