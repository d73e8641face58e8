#pragma once

#include "engine/flow/Disposables.h"
#include "game/app/scenes/BaseScene.h"

namespace Engine {
class Device;
}
namespace Quarro {
class ConfirmationDialogModel;
}

namespace Quarro::Scenes {

// Shown instead of the game if another copy is already running: tells the player so, and quits.
class AlreadyRunningScene : public ComponentOf<AlreadyRunningScene, BaseScene> {
public:
    static void Describe(Description<AlreadyRunningScene>&) {}

    GameSceneEnum SceneType() const override { return GameSceneEnum::EmptyScene; }

    void Construct(ConfirmationDialogModel& confirmation, Device& device);

private:
    Task<> ShowNoticeAndQuit(ConfirmationDialogModel* confirmation, Device* device);
};

}  // namespace Quarro::Scenes
