#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Operators.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/editors/catalog/ICatalogEditor.h"

namespace Quarro {

// A row in the list of levels.
struct LevelPresentationData {
    LevelMeta Meta;
    // False if a `BuiltInLevelCatalogVariant` takes this level unchanged from its base catalog.
    bool IsOriginalLevel = true;
};

// The player's choice in the list of levels. `Type` is `None` if he closed the list.
struct LevelChoice {
    CatalogEditorSelectionEnum Type = CatalogEditorSelectionEnum::None;
    LevelMeta Meta;
};

// The levels of one catalog and stage, for the windows that show them. One per level editor scene.
class CatalogEditorModel {
public:
    // Which window is open: the list of levels, the one for creating a level, or neither.
    enum class StateEnum { None = 0, Catalog = 1, Creation = 2 };

    Property<StateEnum> UiState{StateEnum::None};
    ObservableList<LevelPresentationData> Levels;
    Property<std::shared_ptr<const StageItem>> ActiveStage;
    Property<std::shared_ptr<ILevelCatalog>> ActiveCatalog;
    const ReadOnlyProperty<bool> CanCreateNewLevel =
        ActiveCatalog | Select([](const std::shared_ptr<ILevelCatalog>& catalog) {
            return catalog && CanAddLevel(catalog->Options());
        }) |
        ToProperty(false);

    Command<LevelChoice> Selected;
    Command<LevelMeta> Delete;
    Command<> Exit;

    Command<> ShowLevelCreationMenu{CanCreateNewLevel};
    // The size of the new level, in cells.
    Property<Vector2Int> Size{{10, 10}};
    Command<LevelMeta> Create;
};

}  // namespace Quarro
