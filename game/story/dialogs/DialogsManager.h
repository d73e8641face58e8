#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/story/dialogs/IDialogs.h"
#include "game/ui/settings/TutorialSettingsModel.h"

#include <deque>
#include <optional>
#include <vector>

namespace Quarro {

class AppModel;
class DialogsDatabase;

// Shows dialogs, single lines and questions. Dialogs that play only once are noted in the player's settings
// when they have been shown to the end.
class DialogsManager : public IDialogs {
public:
    void Construct(TutorialSettingsPromise& settings, AppModel& app);

    Promise<ConfirmationResult> ShowConfirmation(CharacterEnum sender, CharacterEmotionEnum emotion,
                                                 const ConfirmationSettings& settings) override;
    Stream<DialogState> ShowMessage(const DialogItem::Message& message) override;
    Stream<DialogState> ShowMessage(DialogIdEnum dialogId, int messageIndex) override;
    Stream<DialogState> ShowDialog(DialogIdEnum dialogId) override;
    Command<>& Next() override { return _next; }
    ReadOnlyProperty<MessagePointer> CurrentMessage() const override { return _currentMessage; }

private:
    // Returns false if `dialog` is null, or if it plays only once and the player has already seen it.
    bool IsValidDialog(const DialogItem* dialog) const;
    // Queues the lines, and lets `ShowWhenRendered` show the first one. `idWhileLoading` is what the stream
    // reports while loading: `Undefined` for a single line.
    Stream<DialogState> Begin(DialogIdEnum idWhileLoading, DialogIdEnum dialogId,
                              const std::vector<DialogItem::Message>& lines);
    static DialogMessageData MakeMessage(CharacterEnum speaker, CharacterEmotionEnum emotion);
    // Waits until all art, including the speaker's portrait, is rendered, but for at most 30 frames. Then
    // shows the question or, if it is null, the next line.
    Task<> ShowWhenRendered(MessagePointer question);

    void NextMessageOrClose();
    Task<> AllowNextAfter(float seconds);
    void Abort();

    TutorialSettingsPromise _settingsPromise;
    Property<MessagePointer> _currentMessage;
    std::deque<MessagePointer> _queue;
    Property<bool> _canSkip{true};
    Command<> _next{_canSkip};
    // Null if there is no dialog, and while a question is shown.
    std::shared_ptr<Property<DialogState>> _currentDialogState;
    std::optional<Promise<ConfirmationResult>> _confirmation;
    // Whether to record the current dialog as seen once it has been shown to the end.
    bool _addDialogToLog = false;

    Task<> _showTask;
    Task<> _allowNextTask;
    // Keeps the database loaded.
    std::shared_ptr<const DialogsDatabase> _database;
    Disposables _disposables;
};

}  // namespace Quarro
