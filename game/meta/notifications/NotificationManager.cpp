/*
 * Asks the player once for permission, then keeps the saved queue of reminders and the system's
 * notifications in step. A stored yes prepares the system shortly after `Construct`; otherwise
 * each load of the map may start the question, and a yes prepares the system at once. Until that
 * succeeds, `Schedule` and `Remove` do nothing. Afterwards each change follows the same path: load
 * the queue from the preferences, change it, cancelling in the system what is dropped, and save it
 * again. No copy of the queue is kept in memory between calls.
 */
#include "game/meta/notifications/NotificationManager.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/data/Preferences.h"
#include "engine/device/Device.h"
#include "engine/device/Notifications.h"
#include "engine/flow/Clocks.h"
#include "game/app/AppModel.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/dialogs/IDialogs.h"

namespace Quarro {

using Corvane::SDK::Localization::TranslationManager;

// Players' saved queues are stored under this key, so renaming it would lose them.
constexpr const char* QueueKey = "notification_queue";

void NotificationManager::Construct(AppModel& app, IWalletToolsetProvider& wallet, IDialogs& dialogs,
                                    Notifications& platform, Preferences& preferences, Device& device) {
    // On a TV the pointers below stay null. That is harmless to `Schedule` and `Remove`, because
    // `_isInitialized` stays false and they return before using them.
    if (device.IsTv()) return;
    _walletPromise = wallet.GetToolsetAsync();
    _dialogs = &dialogs;
    _platform = &platform;
    _preferences = &preferences;
    _device = &device;
    // `StoredAnswer` reads `_preferences`, so this has to come after the assignments above.
    if (StoredAnswer() == RequestEnum::Allowed) _disposables.Run(InitializeSoon(), "preparing notifications");
    auto askIfUnanswered = [this, &app] {
        if (_platform->AreSupported() && StoredAnswer() == RequestEnum::NotAsked)
            _questionTask.Run(AskForPermission(&app), "asking for notifications");
    };
    app.EverySceneLoad(GameSceneEnum::MapScene).Subscribe(askIfUnanswered).AddTo(_disposables);
    // Clearing the task stops `AskForPermission` wherever it is waiting, so the question can't
    // appear in another scene.
    app.OnBeforeSceneChange.Subscribe([this] { _questionTask.Clear(); }).AddTo(_disposables);
}

// --- The player's answer ---

NotificationManager::RequestEnum NotificationManager::StoredAnswer() const {
    // The answer is stored as the number of its enumerator, so the values in `RequestEnum` must
    // not change.
    return static_cast<RequestEnum>(_preferences->GetInt(AnswerKey));
}

// Runs once per visit to the map, in three steps: check the stars, wait for quiet, then ask and
// store the answer.
Task<> NotificationManager::AskForPermission(AppModel* app) {
    constexpr int StarsBeforeRequest = 5;
    constexpr double QuietSeconds = 3;
    IWalletToolset* wallet = co_await _walletPromise;
    CurrencyLimitedAmount stars = wallet->GetStageCurrency().Value();
    // The stars are checked once per visit. With 4 stars the task ends here, and a fifth is
    // noticed only when the map loads again. Another currency means that the player is on a
    // different stage.
    if (stars.Currency != CurrencyEnum::Stage1_Star || stars.Amount < StarsBeforeRequest) co_return;
    // The next line of a dialog would interrupt the question, and an open window needs the player's attention
    // first.
    auto whenQuiet =
        CombineLatest(_dialogs->CurrentMessage(), app->CurrentScene.Value()->IsCovered) |
        Select([](const IDialogs::MessagePointer& line, bool isCovered) { return !line && !isCovered; }) |
        Debounce(QuietSeconds) | Where([](bool isQuiet) { return isQuiet; });
    // Quiet has to last three seconds without a change. If a line of dialog appears after two
    // seconds, the wait starts again once it is gone.
    co_await First(whenQuiet);

    auto text = [](const char* key) { return TranslationManager::GetTranslation(key); };
    ConfirmationSettings question = ConfirmationSettings::PositiveNegative(
        text("windows.notificationsrequest.text"), text("windows.common.enable"),
        text("windows.common.cancel"), true);
    ConfirmationResult answer =
        co_await _dialogs->ShowConfirmation(CharacterEnum::Aldwen, CharacterEmotionEnum::Normal, question);
    // The player left the map, or another dialog began, before he answered. He is asked again on his next
    // visit.
    if (answer == ConfirmationResult::Aborted) co_return;
    // Every result except `Ok` and `Aborted` counts as a refusal. Once stored, it stops
    // `askIfUnanswered` from asking again.
    bool isAllowed = answer == ConfirmationResult::Ok;
    _preferences->SetInt(AnswerKey, static_cast<int>(isAllowed ? RequestEnum::Allowed : RequestEnum::Denied));
    _preferences->Write();
    // Runs in `_disposables` rather than `_questionTask`, so that leaving the map right after the
    // answer doesn't cancel the preparation.
    if (isAllowed) _disposables.Run(InitializePlatform(), "preparing notifications");
}

// --- The system ---

Task<> NotificationManager::InitializeSoon() {
    co_await Delay(0.1);
    co_await InitializePlatform();
}

Task<> NotificationManager::InitializePlatform() {
    // If this fails, the flag stays false and reminders are ignored until the next start.
    _isInitialized = co_await _platform->Init();
    if (!_isInitialized) co_return;
    // The player is back in the game, so earlier reminders are no longer needed.
    NotificationQueue queue = LoadQueue();
    // The queue is emptied rather than replaced by a new one, because `ClearAll` first records
    // when the last reminder fired, and `FindFreeTime` needs that. The action is empty because
    // `CancelAll` cancels everything in the system at once.
    queue.ClearAll([](const std::string&) {});
    _platform->CancelAll();
    SaveQueue(queue);
    // Whenever the player returns from a pause, reminders whose time has passed are dropped, but
    // later ones stay. The first value is skipped, since the queue has just been cleared.
    auto onPauseChanged = [this](bool isPaused) {
        if (isPaused) return;
        _platform->CancelOutdated();
        NotificationQueue queue = LoadQueue();
        queue.ClearOutdated(MakeCancelAction());
        SaveQueue(queue);
    };
    (_device->IsPaused() | Skip(1)).Subscribe(onPauseChanged).AddTo(_disposables);
}

NotificationQueue::CancelAction NotificationManager::MakeCancelAction() {
    return [this](const std::string& id) {
        // An entry without an id still leaves the queue, but there is nothing to cancel in the
        // system.
        if (!id.empty()) _platform->Cancel(id);
    };
}

void NotificationManager::Schedule(NotificationType type, double seconds) {
    if (!_isInitialized || type != NotificationType::Energy) return;
    NotificationQueue queue = LoadQueue();
    // Removing the old reminder first frees its place, so it neither counts towards the limit nor
    // pushes the new one three hours away from itself.
    queue.Remove(type, MakeCancelAction());
    // If the queue is full, the new reminder is dropped without notice.
    if (queue.CanEnqueue()) {
        DateTime date = queue.FindFreeTime(DateTime::Now() + TimeSpan::Seconds(seconds));
        std::string id =
            _platform->Schedule(TranslationManager::GetTranslation("notification.energy.title"),
                                TranslationManager::GetTranslation("notification.energy.body"), date);
        queue.Enqueue({id, type, date});
    }
    // Saved even if nothing was added, because `Remove` may have dropped entries.
    SaveQueue(queue);
}

void NotificationManager::Remove(NotificationType type) {
    if (!_isInitialized) return;
    NotificationQueue queue = LoadQueue();
    queue.Remove(type, MakeCancelAction());
    SaveQueue(queue);
}

// --- The queue ---

NotificationQueue NotificationManager::LoadQueue() const {
    std::string text = _preferences->GetText(QueueKey);
    if (text.empty()) return {};
    try {
        return FromJson<NotificationQueue>(Json::Parse(text));
    } catch (const std::exception& error) {
        // An unreadable queue counts as empty, and the next save overwrites it. Its reminders can
        // then no longer be cancelled one by one, only by `CancelAll` at the next start.
        Log::Error("The reminders can't be read: " + std::string(error.what()));
        return {};
    }
}

void NotificationManager::SaveQueue(const NotificationQueue& queue) {
    _preferences->SetText(QueueKey, ToJson(queue).ToText());
    _preferences->Write();
}

}  // namespace Quarro
