#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <memory>

namespace Quarro {

class ILevelCatalog;
class StageItem;

// The steps from the home menu into the editors: first choose a catalog, then what to do with it.
class MainEditorModel {
public:
    // Published on every choice, even of the same catalog.
    Property<std::shared_ptr<ILevelCatalog>> SelectedCatalog;
    Property<std::shared_ptr<const StageItem>> SelectedStage;
    Command<> OpenCatalogSelector;
    // These use the chosen catalog.
    Command<> EditLevels;
    Command<> TestMap;
    Command<> EditMap;
};

}  // namespace Quarro
