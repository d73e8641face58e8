#pragma once

#include "game/app/scenes/BaseScene.h"

namespace Engine {
class Device;
}

namespace Quarro {
class ConfirmationDialogModel;
class CutsceneLoader;
class DebugConsole;
class ICatalogProvider;
class MainMenuSceneModel;
class ProgressModel;
class ScreenMessageLogModel;
class StageItem;
class StageSelectionModel;
}  // namespace Quarro

namespace Quarro::Scenes {

// Controls the home screen, from where the player goes to the maps and to his collections.
class MainMenuScene : public ComponentOf<MainMenuScene, BaseScene> {
public:
    static void Describe(Description<MainMenuScene>& fields);
    GameSceneEnum SceneType() const override { return GameSceneEnum::ShowRoomScene; }

    void Construct(MainMenuSceneModel& menu, Model::CrossSceneDataHolder& dataHolder,
                   ICatalogProvider& catalogs, ConfirmationDialogModel& confirmation,
                   StageSelectionModel& stages, Device& device, ICutsceneManager& cutscenes,
                   ProgressModel& progress, DebugConsole& console, ScreenMessageLogModel& messages,
                   UIManagerModel& windows);

private:
    // Makes the game use the catalogs that are chosen on the home screen.
    void BindCatalogs();
    // Returns the current stage if it is unlocked, otherwise the furthest unlocked stage. The current stage
    // may be locked, because players can choose any stage for editing.
    std::shared_ptr<const StageItem> FindStageToPlay(const StageSelectionModel& stages) const;
    Task<> Play(std::shared_ptr<const StageItem> stage);
    // Plays the current stage's cutscene for the home screen, if there is one. The scene isn't reported as
    // loaded until the cutscene has loaded or failed to load.
    void PlayCutscene(ICutsceneManager& cutscenes);
    // Adds actions to the list that F4 shows to developers.
    void RegisterDebugActions(ProgressModel& progress, DebugConsole& console);
    Task<> DeleteProgressIfConfirmed(ProgressModel& progress);
    Task<> QuitIfConfirmed();
    Task<> OpenSettings(UIManagerModel* windows);
    Task<> ShowMenu();

    Ref<Quarro::CutsceneLoader> _cutsceneLoader;

    MainMenuSceneModel* _menu = nullptr;
    ScreenMessageLogModel* _messages = nullptr;
    Model::CrossSceneDataHolder* _dataHolder = nullptr;
    ICatalogProvider* _catalogs = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    Device* _device = nullptr;
    // The question that the player is being asked. A new question replaces it.
    Disposables _pendingQuestion;
};

}  // namespace Quarro::Scenes
