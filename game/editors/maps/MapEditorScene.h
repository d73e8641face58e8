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

// Controls the scene in which a stage's map is edited. Before changing to it, put the map and its catalog
// into the data holder.
class MapEditorScene : public ComponentOf<MapEditorScene, BaseScene> {
public:
    GameSceneEnum SceneType() const override { return GameSceneEnum::MapEditorScene; }

    void Construct(SceneToMapModel& map, Model::CrossSceneDataHolder& dataHolder,
                   IReadonlyCatalogProvider& catalogs, ConfirmationDialogModel& confirmation,
                   EditorModel& editor, DebugConsole& console, ScreenMessageLogModel& log,
                   DraftStorage& storage);

    void OnStarted() override;

private:
    // Returns home, because there is no map to edit.
    void GiveUp();
    // Adds commands to the debug console that copy this map, if it is the game's own.
    void OfferCopies(DebugConsole& console);
    // Copies the stage into the player's own catalog, and continues with the copy.
    Task<> CopyToLocal(std::string question, bool withLevels);

    SceneToMapModel* _map = nullptr;
    Model::CrossSceneDataHolder* _dataHolder = nullptr;
    IReadonlyCatalogProvider* _catalogs = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    EditorModel* _editor = nullptr;
    ScreenMessageLogModel* _log = nullptr;
    DraftStorage* _storage = nullptr;
    Disposables _copying;
};

}  // namespace Quarro::Scenes
