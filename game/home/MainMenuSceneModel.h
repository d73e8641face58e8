#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <memory>

namespace Quarro {

class ILevelCatalog;
class StageItem;

// What the menu at home asks for, and when it may come. One for the scene.
class MainMenuSceneModel {
public:
    Property<bool> UiVisible;
    // Whose map and levels the editors open. Its map is played too, if the player may go there.
    Property<std::shared_ptr<const StageItem>> CurrentStage;
    // Which of the game's catalogs are played. None until they are known.
    Property<std::shared_ptr<ILevelCatalog>> ProductionCatalog;
    Property<std::shared_ptr<ILevelCatalog>> TutorialCatalog;
    Command<> OpenSettingsEditor;
    Command<> ShowCollections;
    // The map of the present stage, or of the last that is open.
    Command<> PlayProductionMap;
    // Asks first.
    Command<> Quit;
};

}  // namespace Quarro
