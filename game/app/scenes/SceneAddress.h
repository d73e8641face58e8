#pragma once

#include "engine/data/Description.h"
#include "game/app/GameSceneEnum.h"

#include <string>

namespace Installers {

// Another scene than the one of its own name for a kind: "scenes/" and the address.
struct SceneAddress {
    static void Describe(Description<SceneAddress>& fields);

    Quarro::GameSceneEnum Scene = Quarro::GameSceneEnum::EmptyScene;
    std::string Address;
};

}  // namespace Installers
