#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <memory>

namespace Quarro {

class ILevelCatalog;
class StageItem;

// Connects the windows that lead from the home screen to the editors: the player chooses a catalog, then what
// to do with it.
class MainEditorModel {
public:
    // Published on every choice, even if the same catalog is chosen again.
    Property<std::shared_ptr<ILevelCatalog>> SelectedCatalog;
    Property<std::shared_ptr<const StageItem>> SelectedStage;
    Command<> OpenCatalogSelector;
    // Open the level editor, the map for a test run, or the map editor. All three use `SelectedCatalog`.
    Command<> EditLevels;
    Command<> TestMap;
    Command<> EditMap;
};

}  // namespace Quarro
