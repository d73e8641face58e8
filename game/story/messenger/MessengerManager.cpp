/*
 * Turns requests to deliver a dialog into the letters that the chat shows, and remembers which
 * dialogs have been read. `Construct` ties the game's pause to the messenger's state, and `Begin`
 * waits for the settings before it subscribes to requests. New and restored dialogs both pass
 * through `Add`, which fills `_messagesLog` and `_dialogs`. Reading, scene changes and `Clear`
 * then work on these two lists, while the saved log keeps a read dialog from being delivered
 * again.
 */
#include "game/story/messenger/MessengerManager.h"

#include "engine/flow/Operators.h"
#include "engine/graphics/Sprite.h"
#include "game/app/AppModel.h"
#include "game/services/localization/TranslationManager.h"
#include "game/services/variables/RemoteVariablesCatalog.h"
#include "game/story/messenger/MessengerDialogsDatabase.h"

#include <algorithm>

namespace Quarro {

using Corvane::SDK::Localization::TranslationManager;

void MessengerManager::Construct(TutorialSettingsPromise& settings, TimeTools::TimeManagerModel& time,
                                 AppModel& app,
                                 RemoteVariables::Variables::RemoteVariablesCatalog* variables) {
    _database = MessengerDialogsDatabase::Instance();
    (_state | Select([](MessengerStateEnum state) { return state != MessengerStateEnum::Closed; }) |
     DistinctUntilChanged())
        .Subscribe([this, &time](bool isOpen) {
            // Setting `Chat` while the messenger is already open doesn't get here, so one pause
            // lasts for the whole time it is open. On closing, disposing of the token ends the
            // pause.
            _pause.Dispose();
            if (isOpen) _pause = time.GetControl(0);
        })
        .AddTo(_disposables);
    // Close the messenger before the scene changes: the next scene resets the time scale and starts without
    // open windows.
    app.OnBeforeSceneChange.Subscribe([this] { _state.Set(MessengerStateEnum::Closed); }).AddTo(_disposables);
    _disposables.Run(Begin(settings, app, variables), "starting the messenger");
}

// `settings` is taken by value so that the coroutine has its own copy while it waits. `app` and
// `variables` aren't copied and must outlive the wait.
Task<> MessengerManager::Begin(TutorialSettingsPromise settings, AppModel& app,
                               RemoteVariables::Variables::RemoteVariablesCatalog* variables) {
    // This must come before the subscriptions, as their handlers use `_settings` without checking
    // it for null.
    _settings = co_await settings;
    _addDialog.Subscribe([this](const MessengerDialogParameters& parameters) { Add(parameters, false); })
        .AddTo(_disposables);
    app.CurrentSceneEnum.Subscribe([this] { SceneChanged(); }).AddTo(_disposables);
    RestoreMessengerLog();
    // Comes last so that restoring letters doesn't wait for this value. Until it arrives, only
    // `Forced` dialogs open the messenger.
    if (variables) _forceOpenDialogs = co_await variables->ForceOpenMessengerHints.GetAsync();
}

// --- New letters ---

void MessengerManager::Add(const MessengerDialogParameters& parameters, bool isRead) {
    DialogPointer dialog = MessengerDialogsDatabase::Get(parameters.DialogId, false);
    if (!dialog || std::ranges::find(_dialogs, dialog) != _dialogs.end()) return;
    // Restored dialogs come from the log itself, so only new ones are checked against it.
    if (!isRead && _settings->DialogsLog.Contains(dialog->Id)) return;

    const CharacterItem& writer = *dialog->Channel;
    if (!_channelInfo.Value() || _channelInfo.Value()->ChannelId != writer.Id) {
        // The old letters go before the channel changes, so whoever reacts to the new channel
        // doesn't find the previous friend's letters under it.
        _messagesLog.Clear();
        ChannelData channel{writer.Id, TranslationManager::GetTranslation(writer.MessengerChannelTitle),
                            writer.MessengerChannelIcon.TryLoad()};
        _channelInfo.Set(std::make_shared<const ChannelData>(std::move(channel)));
    }
    std::vector<MessagePointer> letters;
    for (const MessengerDialogItem::DialogItemMessage& line : dialog->Messages) {
        MessageData message{.Id = {dialog->Id, static_cast<int>(letters.size())},
                            .Delay = line.Delay,
                            .DisplayType = line.Sender->DisplayType,
                            .IsRead = isRead};
        if (!line.TranslationKey.empty())
            message.Text = TranslationManager::GetTranslation(line.TranslationKey);
        if (line.Type == PhraseTypeEnum::SpriteThroughAddressable) {
            message.Image = line.Image.TryLoad();
            // The letters make no sense without this picture, so deliver none of them. The next request for
            // this dialog will try again.
            if (!message.Image) return;
        }
        if (line.Type == PhraseTypeEnum::SpriteThroughParameter) message.Image = parameters.ParameterSprite;
        letters.push_back(std::make_shared<const MessageData>(std::move(message)));
    }
    for (MessagePointer& letter : letters) _messagesLog.Add(std::move(letter));
    _dialogs.push_back(dialog);
    // The state changes last, so that the letters are already in the list when the chat opens.
    // Restored letters don't open it.
    if (!isRead && OpensMessenger(dialog->Id)) _state.Set(MessengerStateEnum::Chat);
}

bool MessengerManager::OpensMessenger(DialogIdEnum dialog) const {
    if (_forceOpenDialogs) return true;
    DialogPointer found = MessengerDialogsDatabase::Get(dialog, true);
    return found && found->Behaviour == MessengerDialogBehaviourEnum::Forced;
}

void MessengerManager::RestoreMessengerLog() {
    constexpr int MaxRestoredDialogs = 2;
    std::vector<DialogIdEnum> log(_settings->DialogsLog.begin(), _settings->DialogsLog.end());
    // With five ids in the log, this starts at 5 - 2 = 3 and restores entries 3 and 4. With one id
    // it starts at 0, as the unsigned subtraction would wrap around. Spoken dialogs count towards
    // the two, so fewer may come back.
    for (std::size_t i = log.size() > MaxRestoredDialogs ? log.size() - MaxRestoredDialogs : 0;
         i < log.size(); ++i) {
        DialogPointer dialog = MessengerDialogsDatabase::Get(log[i], true);
        auto hasLostPicture = [](const auto& line) {
            return line.Type == PhraseTypeEnum::SpriteThroughParameter;
        };
        if (dialog && std::ranges::none_of(dialog->Messages, hasLostPicture)) Add({log[i], nullptr}, true);
    }
}

// --- Read and removed letters ---

void MessengerManager::MarkRead(const MessagePointer& message) {
    int index = _messagesLog.IndexOf(message);
    if (index < 0) return;
    MarkReadAt(index);
    // Dialogs are logged only when the last letter in the list is read. Stopping halfway therefore
    // logs nothing here.
    if (index + 1 < _messagesLog.Count()) return;
    for (const DialogPointer& dialog : _dialogs) AddToDialogsLog(dialog->Id);
}

void MessengerManager::MarkReadAt(int index) {
    // Letters are shared as const, so a changed copy takes the old one's place. Pointers obtained
    // earlier still show the letter as unread.
    MessageData read = *_messagesLog[index];
    read.IsRead = true;
    _messagesLog.Replace(index, std::make_shared<const MessageData>(std::move(read)));
}

void MessengerManager::AddToDialogsLog(DialogIdEnum dialog) {
    // An id that is already in the log keeps its old place, so it doesn't become one of the latest
    // again.
    if (!_settings->DialogsLog.Contains(dialog)) _settings->DialogsLog.Add(dialog);
}

void MessengerManager::SceneChanged() {
    // Loops over a copy, newest first, because `Remove` erases from `_dialogs`. The copy also
    // keeps the dialog alive while `Remove` uses it. Unread letters of `Forced` dialogs stay as
    // they are.
    for (const DialogPointer& dialog : std::vector<DialogPointer>(_dialogs.rbegin(), _dialogs.rend())) {
        auto isUnread = [&](const MessagePointer& message) {
            return message->Id.DialogId == dialog->Id && !message->IsRead;
        };
        if (std::ranges::none_of(_messagesLog, isUnread)) continue;
        if (dialog->Behaviour == MessengerDialogBehaviourEnum::RemoveUnreadOnSceneChange) {
            Remove(*dialog);
        } else if (dialog->Behaviour == MessengerDialogBehaviourEnum::MarkReadOnSceneChange) {
            for (int i = 0; i < _messagesLog.Count(); ++i) {
                if (isUnread(_messagesLog[i])) MarkReadAt(i);
            }
            AddToDialogsLog(dialog->Id);
        }
    }
}

void MessengerManager::Remove(const MessengerDialogItem& dialog) {
    // Goes backwards because removing a letter moves the later ones down by one, and a forward
    // loop would skip the next letter.
    for (int i = _messagesLog.Count() - 1; i >= 0; --i) {
        if (_messagesLog[i]->Id.DialogId == dialog.Id) _messagesLog.RemoveAt(i);
    }
    std::erase_if(_dialogs, [&](const DialogPointer& other) { return other.get() == &dialog; });
}

// Leaves the saved log and the state alone, so dialogs that were logged as read still aren't
// delivered again.
void MessengerManager::Clear() {
    _messagesLog.Clear();
    _channelInfo.Set(nullptr);
    _dialogs.clear();
}

}  // namespace Quarro
