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

// Controls the home scene, from where the player goes to the maps and to his old toys.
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
    // Catalogs chosen at home are played from then on.
    void BindCatalogs();
    // Returns the current stage if it is open, otherwise the last open one: players may edit gardens that
    // they have yet to reach.
    std::shared_ptr<const StageItem> FindOpenStage(const StageSelectionModel& stages) const;
    Task<> Play(std::shared_ptr<const StageItem> stage);
    // Plays the cutscene for coming home from this stage, if any. The scene only counts as loaded once the
    // cutscene is.
    void PlayCutscene(ICutsceneManager& cutscenes);
    // Adds commands to F4's list.
    void OfferActions(ProgressModel& progress, DebugConsole& console);
    Task<> AskToDelete(ProgressModel& progress);
    Task<> AskToQuit();
    Task<> OpenSettings(UIManagerModel* windows);
    Task<> ShowMenu();

    Ref<Quarro::CutsceneLoader> _cutsceneLoader;

    MainMenuSceneModel* _menu = nullptr;
    ScreenMessageLogModel* _messages = nullptr;
    Model::CrossSceneDataHolder* _dataHolder = nullptr;
    ICatalogProvider* _catalogs = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    Device* _device = nullptr;
    // One question at a time.
    Disposables _asking;
};

}  // namespace Quarro::Scenes
