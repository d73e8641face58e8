#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/app/TimeManagerModel.h"
#include "game/story/messenger/IMessenger.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

class MessengerDialogsDatabase;

// Keeps the letters to and from the friend who wrote last. Dialogs that count as read are saved in
// `TutorialSettingsModel::DialogsLog`, which also lists spoken dialogs. When the game starts, the messenger
// restores the letters among the last two dialogs in that list. Letters whose picture was passed to
// `AddDialog` can't be restored, as the picture isn't saved.
class MessengerManager : public IMessenger {
public:
    // `variables` may be null. Then only `Forced` letters open the messenger.
    void Construct(TutorialSettingsPromise& settings, TimeTools::TimeManagerModel& time, AppModel& app,
                   RemoteVariables::Variables::RemoteVariablesCatalog* variables);

    Property<MessengerStateEnum>& State() override { return _state; }
    Command<MessengerDialogParameters>& AddDialog() override { return _addDialog; }
    ReadOnlyProperty<ChannelPointer> Channel() const override { return _channelInfo; }
    const ObservableList<MessagePointer>& MessagesLog() const override { return _messagesLog; }
    void MarkRead(const MessagePointer& message) override;
    bool OpensMessenger(DialogIdEnum dialog) const override;
    void Clear() override;

private:
    using DialogPointer = std::shared_ptr<const MessengerDialogItem>;

    Task<> Begin(TutorialSettingsPromise settings, AppModel& app,
                 RemoteVariables::Variables::RemoteVariablesCatalog* variables);
    void Add(const MessengerDialogParameters& parameters, bool isRead);
    void RestoreMessengerLog();
    void SceneChanged();
    void Remove(const MessengerDialogItem& dialog);
    // Replaces a letter with a copy that is marked as read.
    void MarkReadAt(int index);
    void AddToDialogsLog(DialogIdEnum dialog);

    Property<MessengerStateEnum> _state;
    Command<MessengerDialogParameters> _addDialog;
    Property<ChannelPointer> _channelInfo;
    ObservableList<MessagePointer> _messagesLog;
    // The dialogs restored or delivered since the game was started, oldest first, except removed ones.
    // Letters from a different friend clear `_messagesLog`, but not this list.
    std::vector<DialogPointer> _dialogs;
    bool _forceOpenDialogs = false;

    TutorialSettingsModel* _settings = nullptr;
    // Keeps the database loaded.
    std::shared_ptr<const MessengerDialogsDatabase> _database;
    TimeTools::TimeManagerModel::ControlToken _pause;
    Disposables _disposables;
};

}  // namespace Quarro
