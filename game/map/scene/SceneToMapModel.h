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

// Connects a map's scene with the parts that run the map in it. One per scene.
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
    // The map can't be built; the log says why.
    Subject<> MapFailed;
    // The portal is complete, and its story told.
    Subject<> MapComplete;
    // The holder says which map.
    Command<Scenes::Model::CrossSceneDataHolder*> LoadMap;
    Command<> Exit;
    // For the editor.
    Command<std::shared_ptr<const MapData>> Save;
    Command<LevelMeta> PlayLevel;
    Command<> ReloadScene;
};

}  // namespace Quarro
