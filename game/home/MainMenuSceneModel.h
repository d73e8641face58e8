#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <memory>

namespace Quarro {

class ILevelCatalog;
class StageItem;

// The state of the main menu, and the requests that it sends to `MainMenuScene`.
class MainMenuSceneModel {
public:
    Property<bool> UiVisible;
    // The stage chosen on the home screen. The editors open its map and levels, even if the stage is locked.
    Property<std::shared_ptr<const StageItem>> CurrentStage;
    // The catalogs that the game takes its maps and its tutorial levels from. Null until they have been
    // chosen.
    Property<std::shared_ptr<ILevelCatalog>> ProductionCatalog;
    Property<std::shared_ptr<ILevelCatalog>> TutorialCatalog;
    Command<> OpenSettingsEditor;
    Command<> ShowCollections;
    // Opens the map of the current stage, or of the furthest unlocked stage if the current one is locked.
    Command<> PlayProductionMap;
    // Asks the player first.
    Command<> Quit;
};

}  // namespace Quarro
