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

// Controls the scene at home, from where the player goes to the maps and to his old toys.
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
    // What is chosen at home is played from then on.
    void ShareCatalogs();
    // Makers may be at work on a garden that they have still to reach as players.
    std::shared_ptr<const StageItem> FindOpenStage(const StageSelectionModel& stages) const;
    Task<> Play(std::shared_ptr<const StageItem> stage);
    // What happens at home the first time, if anything. The scene is loaded when that is.
    void Tell(ICutsceneManager& cutscenes);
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
