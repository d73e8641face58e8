#pragma once

#include "game/app/scenes/BaseScene.h"
#include "game/editors/catalog/CatalogEditorModel.h"

namespace Quarro {
class ConfirmationDialogModel;
class DebugConsole;
class IReadonlyCatalogProvider;
class LevelBuilderModel;
class LevelEditorModel;
class SceneToLevelModel;
class ScreenMessageLogModel;
class DraftStorage;
}  // namespace Quarro

namespace Quarro::Scenes {

// Controls the level editor's scene: leads from the list of levels into the editor, and from there to a test
// run and back.
class LevelEditorScene : public ComponentOf<LevelEditorScene, BaseScene> {
public:
    GameSceneEnum SceneType() const override { return GameSceneEnum::LevelEditorScene; }

    void Construct(CatalogEditorModel& catalogEditorModel, SceneToLevelModel& sceneToLevel,
                   ICatalogEditor& catalogEditor, Model::CrossSceneDataHolder& dataHolder,
                   IReadonlyCatalogProvider& catalogs, ConfirmationDialogModel& confirmation,
                   ScreenMessageLogModel& log, DebugConsole& console, LevelEditorModel& editor,
                   LevelBuilderModel& builder, DraftStorage& storage);

    void OnStarted() override;

private:
    using LevelPointer = std::shared_ptr<const LevelData>;
    using CatalogPointer = std::shared_ptr<ILevelCatalog>;

    void Bind();
    // Opens the draft that was left when the game last ended. If there is none, or after a test run, calls
    // `Initial`.
    Task<> Begin();
    // After a test run, opens the tested level; otherwise, shows the list of levels.
    void Initial();
    Task<> SelectLevel();
    Task<> Save(LevelPointer level);
    // Opens the level in the editor, and makes `catalog` the current one.
    void LoadFromCatalog(const CatalogPointer& catalog, const LevelPointer& level);
    void Play(const CatalogPointer& catalog, const LevelPointer& level);
    // Whether the level in the editor has unsaved changes that are missing from `level`.
    Task<bool> IsOutdated(LevelPointer level) const;
    Task<> CopyToLocal();

    CatalogEditorModel* _catalogEditorModel = nullptr;
    SceneToLevelModel* _sceneToLevel = nullptr;
    ICatalogEditor* _catalogEditor = nullptr;
    Model::CrossSceneDataHolder* _dataHolder = nullptr;
    IReadonlyCatalogProvider* _catalogs = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    ScreenMessageLogModel* _log = nullptr;
    DebugConsole* _console = nullptr;
    LevelEditorModel* _editor = nullptr;
    LevelBuilderModel* _builder = nullptr;
    DraftStorage* _storage = nullptr;

    // A new task of the same kind cancels the previous one.
    Disposables _selectTask;
    Disposables _saveTask;
    Disposables _copyTask;
};

}  // namespace Quarro::Scenes
