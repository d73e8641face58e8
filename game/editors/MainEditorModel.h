#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <memory>

namespace Quarro {

class ILevelCatalog;
class StageItem;

// The way from the menu at home into the editors: first a catalog, then what to do with it.
class MainEditorModel {
public:
    // Published with each choice, also of the same one.
    Property<std::shared_ptr<ILevelCatalog>> SelectedCatalog;
    Property<std::shared_ptr<const StageItem>> SelectedStage;
    Command<> OpenCatalogSelector;
    // With the chosen catalog.
    Command<> EditLevels;
    Command<> TestMap;
    Command<> EditMap;
};

}  // namespace Quarro
