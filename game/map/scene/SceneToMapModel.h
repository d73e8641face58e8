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

// What a map's scene and those who run the map in it tell each other. One for each scene.
class SceneToMapModel {
public:
    static std::unique_ptr<SceneToMapModel> CreateGameplayModel() {
        return std::make_unique<SceneToMapModel>(false);
    }
    static std::unique_ptr<SceneToMapModel> CreateEditorModel() {
        return std::make_unique<SceneToMapModel>(true);
    }
    explicit SceneToMapModel(bool isEditor) : IsEditor(isEditor) {}

    // The map is being built, not played.
    const bool IsEditor;

    // Tells once that the player can see the map, also to who asks later.
    ReplaySubject<> Initialized;
    // The stage's id.
    Subject<std::string> MapBuilt;
    // It can't be built; the log says why.
    Subject<> MapFailed;
    // The portal is whole, and its story told.
    Subject<> MapComplete;
    // The holder says which one.
    Command<Scenes::Model::CrossSceneDataHolder*> LoadMap;
    Command<> Exit;
    // For the editor.
    Command<std::shared_ptr<const MapData>> Save;
    Command<LevelMeta> PlayLevel;
    Command<> ReloadScene;
};

}  // namespace Quarro
