#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/ReplaySubject.h"
#include "game/Namespaces.h"
#include "game/content/records/LevelMeta.h"

#include <memory>

namespace Quarro {

class MapData;

namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Connects a map's scene with the classes that run the map in it. One per scene.
class SceneToMapModel {
public:
    static std::unique_ptr<SceneToMapModel> CreateGameplayModel() {
        return std::make_unique<SceneToMapModel>(false);
    }
    static std::unique_ptr<SceneToMapModel> CreateEditorModel() {
        return std::make_unique<SceneToMapModel>(true);
    }
    explicit SceneToMapModel(bool isEditor) : IsEditor(isEditor) {}

    // True if the map is being edited, not played.
    const bool IsEditor;

    // Emits once when the player can see the map, even to late subscribers.
    ReplaySubject<> Initialized;
    // Emits the id of the map's stage.
    Subject<std::string> MapBuilt;
    // Emits if the map can't be built. The log says why.
    Subject<> MapFailed;
    // Emits when the portal is complete and the dialogs about it are over.
    Subject<> MapComplete;
    // Loads the map that the holder names.
    Command<Scenes::Model::CrossSceneDataHolder*> LoadMap;
    Command<> Exit;
    // Unused: `MapEditor` saves the map itself.
    Command<std::shared_ptr<const MapData>> Save;
    Command<LevelMeta> PlayLevel;
    Command<> ReloadScene;
};

}  // namespace Quarro
