#pragma once

#include "engine/flow/Disposables.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/meta/notifications/INotificationManager.h"

namespace Engine {
class Device;
class Notifications;
class Preferences;
}  // namespace Engine

namespace Quarro {

class AppModel;
class IDialogs;

// Schedules reminders as system notifications. Only reminders of type `Energy` are sent; others are ignored.
// Nothing schedules any yet.
//
// Once the player has a few stars, asks for permission in a quiet moment on the first stage's map. Asks again
// on each visit until he answers.
class NotificationManager : public INotificationManager {
public:
    enum class RequestEnum { NotAsked = 0, Allowed = 1, Denied = 2 };
    // The preference that stores the player's answer.
    static constexpr const char* AnswerKey = "notification_request";

    void Construct(AppModel& app, IWalletToolsetProvider& wallet, IDialogs& dialogs, Notifications& platform,
                   Preferences& preferences, Device& device);

    void Schedule(NotificationType type, double seconds) override;
    void Remove(NotificationType type) override;

private:
    RequestEnum StoredAnswer() const;
    Task<> AskForPermission(AppModel* app);
    Task<> InitializeSoon();
    Task<> InitializePlatform();

    NotificationQueue LoadQueue() const;
    void SaveQueue(const NotificationQueue& queue);
    NotificationQueue::CancelAction MakeCancelAction();

    Promise<IWalletToolset*> _walletPromise;
    IDialogs* _dialogs = nullptr;
    Notifications* _platform = nullptr;
    Preferences* _preferences = nullptr;
    Device* _device = nullptr;
    // Whether the system's notifications are ready. Until then, nothing is scheduled.
    bool _isInitialized = false;
    // Cancelled when the player leaves the map.
    Disposables _questionTask;
    Disposables _disposables;
};

}  // namespace Quarro
