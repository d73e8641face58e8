#pragma once

#include "game/app/scenes/BaseScene.h"

namespace Engine {
class Device;
}

namespace Quarro {
class ConfirmationDialogModel;
class IReadonlyCatalogProvider;
class MainMenuSceneModel;
class StageItem;
class StageSelectionModel;
}  // namespace Quarro

namespace Quarro::Scenes {

// Controls the scene at home, from where the player goes to the maps and to his old toys.
class MainMenuScene : public ComponentOf<MainMenuScene, BaseScene> {
public:
    GameSceneEnum SceneType() const override { return GameSceneEnum::ShowRoomScene; }

    void Construct(MainMenuSceneModel& menu, Model::CrossSceneDataHolder& dataHolder,
                   IReadonlyCatalogProvider& catalogs, ConfirmationDialogModel& confirmation,
                   StageSelectionModel& stages, Device& device);

private:
    Task<> Play(std::shared_ptr<const StageItem> stage);
    Task<> AskToQuit();
    Task<> ShowMenu();

    MainMenuSceneModel* _menu = nullptr;
    Model::CrossSceneDataHolder* _dataHolder = nullptr;
    IReadonlyCatalogProvider* _catalogs = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    Device* _device = nullptr;
    // One question at a time.
    Disposables _asking;
};

}  // namespace Quarro::Scenes
