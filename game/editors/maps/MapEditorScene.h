#pragma once

#include "game/app/scenes/BaseScene.h"

namespace Quarro {
class ConfirmationDialogModel;
class DebugConsole;
class EditorModel;
class IReadonlyCatalogProvider;
class SceneToMapModel;
class ScreenMessageLogModel;
class DraftStorage;
}  // namespace Quarro

namespace Quarro::Scenes {

// Controls the map editor's scene. Before changing to it, put the map and its catalog into
// `CrossSceneDataHolder`.
class MapEditorScene : public ComponentOf<MapEditorScene, BaseScene> {
public:
    GameSceneEnum SceneType() const override { return GameSceneEnum::MapEditorScene; }

    void Construct(SceneToMapModel& map, Model::CrossSceneDataHolder& dataHolder,
                   IReadonlyCatalogProvider& catalogs, ConfirmationDialogModel& confirmation,
                   EditorModel& editor, DebugConsole& console, ScreenMessageLogModel& log,
                   DraftStorage& storage);

    void OnStarted() override;

private:
    // Returns to the home screen, because the map is missing or can't be opened.
    void ReturnHome();
    // Adds commands to the debug console that copy this map, if it is one that comes with the game.
    void RegisterCopyCommands(DebugConsole& console);
    // If the player agrees, copies the stage's map into his own catalog, and reopens the editor with the
    // copy. `withLevels` copies the stage's levels, too. `questionKey` is the text key of the question.
    Task<> CopyToLocal(std::string questionKey, bool withLevels);

    SceneToMapModel* _map = nullptr;
    Model::CrossSceneDataHolder* _dataHolder = nullptr;
    IReadonlyCatalogProvider* _catalogs = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    EditorModel* _editor = nullptr;
    ScreenMessageLogModel* _log = nullptr;
    DraftStorage* _storage = nullptr;
    Disposables _copyTask;
};

}  // namespace Quarro::Scenes
