#pragma once

#include "engine/data/Description.h"
#include "game/app/GameSceneEnum.h"

#include <string>

namespace Installers {

// Where to find a scene whose file isn't named after its kind: "scenes/" plus the address.
struct SceneAddress {
    static void Describe(Description<SceneAddress>& fields);

    Quarro::GameSceneEnum Scene = Quarro::GameSceneEnum::EmptyScene;
    std::string Address;
};

}  // namespace Installers
