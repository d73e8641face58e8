/*
 * Runs a single task, started by `Construct`, that marks the scene as loaded, waits for its model
 * to be initialized, shows a translated notice and then requests the end of the program.
 */
#include "game/app/program/AlreadyRunningScene.h"

#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"

namespace Quarro::Scenes {

REGISTER_COMPONENT(AlreadyRunningScene);

using Corvane::SDK::Localization::TranslationManager;

void AlreadyRunningScene::Construct(ConfirmationDialogModel& confirmation, Device& device) {
    UntilDestroyed.Run(ShowNoticeAndQuit(&confirmation, &device), "saying that the game is already running");
}

Task<> AlreadyRunningScene::ShowNoticeAndQuit(ConfirmationDialogModel* confirmation, Device* device) {
    GetModel().SceneLoaded.Set(true);
    // `Where` drops false values, so a model that isn't ready yet keeps the task waiting here.
    co_await First(GetModel().Initialized | Where([](bool isReady) { return isReady; }));
    ConfirmationSettings notice =
        ConfirmationSettings::Ok(TranslationManager::GetTranslation("windows.storage.occupied"), false);
    co_await confirmation->Ask(std::move(notice));
    // Comes after the awaited dialog, or the game would quit before the player could read the
    // notice.
    device->QuitRequested.Next();
}

}  // namespace Quarro::Scenes
