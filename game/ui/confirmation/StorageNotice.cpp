/*
 * Tells the player about failed writes and unreadable records in the storage. Each problem has its
 * own task, which waits until the problem exists, the scene is initialized and a popup can show
 * questions. The task ends once its notice gets an answer other than Aborted.
 */
#include "game/ui/confirmation/StorageNotice.h"

#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "game/app/AppModel.h"
#include "game/app/StreamOperators.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"

namespace Quarro {

using Corvane::SDK::Localization::TranslationManager;

void StorageNotice::Construct(IEncryptedObjectStorage& storage, ConfirmationDialogModel& confirmation,
                              AppModel& app) {
    // Warn uses both pointers, so they must be set before the tasks start.
    _confirmation = &confirmation;
    _app = &app;
    _disposables.Run(Warn(storage.HasFailedWrites(), "windows.storage.refused"),
                     "warning about unsaved progress");
    _disposables.Run(Warn(storage.HasUnreadableRecords(), "windows.storage.unreadable"),
                     "warning about unreadable progress");
}

// Takes its arguments by value, because the task goes on after Construct has returned.
Task<> StorageNotice::Warn(ReadOnlyProperty<bool> hasProblem, std::string textKey) {
    // Follows the state of the current scene only. When the scene changes, SwitchLatest drops the
    // old one.
    auto isSceneReady = _app->CurrentScene | WhereNotNull() |
                        Select([](const Held<Scenes::SceneModel>& scene) { return scene->Initialized; }) |
                        SwitchLatest();
    auto shouldWarn =
        CombineLatest(hasProblem, isSceneReady, _confirmation->CanShowQuestions()) |
        Select([](bool hasProblem, bool isReady, bool canShow) { return hasProblem && isReady && canShow; }) |
        Where([](bool shouldWarn) { return shouldWarn; });
    for (;;) {
        co_await First(shouldWarn);
        // Translated anew for each attempt, so a repeated notice uses the language of that moment.
        ConfirmationSettings notice =
            ConfirmationSettings::Ok(TranslationManager::GetTranslation(textKey), true);
        ConfirmationResult answer = co_await Last(_confirmation->Confirm.Execute(std::move(notice)));
        if (answer != ConfirmationResult::Aborted) co_return;
        // The scene ended before the player closed the notice. Show it again in the next scene.
        co_await Yield();
    }
}

}  // namespace Quarro
