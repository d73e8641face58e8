#pragma once

#include "engine/data/Description.h"
#include "game/app/GameSceneEnum.h"

#include <string>

namespace Installers {

// The asset to open for a kind of scene, if it isn't named after the kind. `Address` is its path below
// "scenes/".
struct SceneAddress {
    static void Describe(Description<SceneAddress>& fields);

    Quarro::GameSceneEnum Scene = Quarro::GameSceneEnum::EmptyScene;
    std::string Address;
};

}  // namespace Installers
