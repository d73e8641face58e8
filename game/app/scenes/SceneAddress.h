#pragma once

#include "engine/data/Description.h"
#include "game/app/GameSceneEnum.h"

#include <string>

namespace Installers {

// For a kind of scene whose file isn't named after it: "scenes/" plus the address.
struct SceneAddress {
    static void Describe(Description<SceneAddress>& fields);

    Quarro::GameSceneEnum Scene = Quarro::GameSceneEnum::EmptyScene;
    std::string Address;
};

}  // namespace Installers
