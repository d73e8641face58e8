#pragma once

#include "engine/flow/Cancellation.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Subject.h"
#include "engine/flow/Task.h"
#include "game/app/GameSceneEnum.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/content/records/LevelData.h"
#include "game/content/records/MapData.h"

#include <memory>
#include <vector>

namespace Engine {
class Template;
}

namespace Quarro {
class StageItem;
}

namespace Quarro::Scenes::Model {

// What one scene hands to the next. App-wide. Each value stays until it is overwritten.
class CrossSceneDataHolder {
public:
    CrossSceneDataHolder();

    // The scene to return to from a level, or from the toys (`CollectionsScene`).
    GameSceneEnum PreviousScene = GameSceneEnum::ShowRoomScene;
    std::shared_ptr<ILevelCatalog> Catalog;
    std::shared_ptr<const StageItem> Stage;
    std::shared_ptr<const Quarro::MapData> MapData;
    // Loads the stage's map, and sets `Catalog`, `Stage` and `MapData`. If there is no map, returns false and
    // changes nothing.
    Task<bool> LoadStageMap(std::shared_ptr<ILevelCatalog> catalog, std::shared_ptr<const StageItem> stage);
    // The level that is being played, or is to be played next.
    std::shared_ptr<const Quarro::LevelData> LevelData;
    // Emits the level that replaces the one being played. `LevelData` is updated before other subscribers are
    // notified.
    Subject<std::shared_ptr<const Quarro::LevelData>> SwapLevelData;
    // The state of the level editor while its level is being played.
    struct EditorState {
        // The type of tile that the player was drawing with.
        TileTypeEnum Brush = TileTypeEnum::Empty;
        // Whether the level has changed since it was saved.
        bool IsChanged = false;
        // The catalog that the player chose on the home screen. Set if the editor has opened an unsaved
        // draft instead. The catalog opens once the draft is closed.
        std::shared_ptr<ILevelCatalog> CatalogAfterDraft;
    };
    EditorState LevelEditor;
    // Templates that most scenes need. They stay loaded, because loading them again for each scene would take
    // longer than a frame.
    std::vector<std::shared_ptr<Template>> SharedTemplates;

private:
    Disposables _disposables;
};

// These functions wait until the value is set, and return null if cancelled first.
Task<std::shared_ptr<ILevelCatalog>> GetCatalogAsync(const CrossSceneDataHolder& dataHolder,
                                                     CancellationToken cancellationToken = {});
Task<std::shared_ptr<const StageItem>> GetStageAsync(const CrossSceneDataHolder& dataHolder,
                                                     CancellationToken cancellationToken = {});
Task<std::shared_ptr<const Quarro::MapData>> GetMapDataAsync(const CrossSceneDataHolder& dataHolder,
                                                             CancellationToken cancellationToken = {});

}  // namespace Quarro::Scenes::Model
