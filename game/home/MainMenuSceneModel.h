#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

namespace Quarro {

// What the menu at home asks for, and when it may come. One for the scene.
class MainMenuSceneModel {
public:
    Property<bool> UiVisible;
    Command<> ShowCollections;
    // The map of the present stage.
    Command<> PlayProductionMap;
    // Asks first.
    Command<> Quit;
};

}  // namespace Quarro
