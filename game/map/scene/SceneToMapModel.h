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

// Passes requests and events between a map's scene, such as `MapScene`, and the classes that run its map. One
// per scene.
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

    // In play, emits once, a second after the scene has loaded: by then, the player can usually see the map.
    // Late subscribers are notified too. Never emits in the editor.
    ReplaySubject<> Initialized;
    // Emits when the map has been built, with the id of its stage.
    Subject<std::string> MapBuilt;
    // Emits if the map can't be loaded or built. The log says why.
    Subject<> MapFailed;
    // Emits when the portal is complete and the dialogs about it are over.
    Subject<> MapComplete;
    // Loads the holder's stage and map.
    Command<Scenes::Model::CrossSceneDataHolder*> LoadMap;
    // Returns to the home screen.
    Command<> Exit;
    // Unused: `MapEditor` saves the map itself.
    Command<std::shared_ptr<const MapData>> Save;
    // Switches to the level's scene. By then, the player has paid for the attempt.
    Command<LevelMeta> PlayLevel;
    // Opens the map's scene again, for example to show a different stage.
    Command<> ReloadScene;
};

}  // namespace Quarro
