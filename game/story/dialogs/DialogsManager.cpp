/*
 * Plays one dialog, single line or question at a time and publishes the current message for the
 * window to show. Each start first calls `Abort`, then prepares its messages and waits in
 * `_showTask` before the first one appears. Lines go through `_queue`, from which
 * `NextMessageOrClose` takes one per press until it ends in `Abort`. Dialogs report their progress
 * through a shared `DialogState` property, questions through a promise.
 */
#include "game/story/dialogs/DialogsManager.h"

#include "engine/audio/AudioClip.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/Sprite.h"
#include "game/app/AppModel.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/characters/DialogsCharactersDatabase.h"
#include "game/story/dialogs/DialogsDatabase.h"

namespace Quarro {

using Corvane::SDK::Localization::TranslationManager;

// Returns the stream for a dialog that can't be shown. It reports `DialogCompleted` at once.
static Stream<DialogState> CompletedStream() {
    return ReadOnlyProperty<DialogState>(DialogState()).AsStream();
}

void DialogsManager::Construct(TutorialSettingsPromise& settings, AppModel& app) {
    _settingsPromise = settings;
    _database = DialogsDatabase::Instance();
    _next.Subscribe([this] { NextMessageOrClose(); }).AddTo(_disposables);
    app.OnBeforeSceneChange.Subscribe([this] { Abort(); }).AddTo(_disposables);
}

// Until the settings have arrived, a `OncePerInstall` dialog counts as not shown yet.
bool DialogsManager::IsValidDialog(const DialogItem* dialog) const {
    if (!dialog) return false;
    TutorialSettingsModel* const* settings = _settingsPromise.TryGet();
    return dialog->TriggerPolicy == TriggerPolicyEnum::Unlimited || !settings ||
           !(*settings)->DialogsLog.Contains(dialog->Id);
}

// --- Starting dialogs and questions ---

Stream<DialogState> DialogsManager::ShowDialog(DialogIdEnum dialogId) {
    Abort();
    std::shared_ptr<const DialogItem> dialog = DialogsDatabase::Get(dialogId);
    if (!IsValidDialog(dialog.get())) return CompletedStream();
    // Must come after `Abort`, which clears this flag. The dialog enters the log only when its
    // last line has been passed.
    _addDialogToLog = dialog->TriggerPolicy == TriggerPolicyEnum::OncePerInstall;
    return Begin(dialogId, dialogId, dialog->Messages);
}

Stream<DialogState> DialogsManager::ShowMessage(DialogIdEnum dialogId, int messageIndex) {
    Abort();
    std::shared_ptr<const DialogItem> dialog = DialogsDatabase::Get(dialogId);
    const DialogItem::Message* line = IsValidDialog(dialog.get()) ? dialog->Get(messageIndex) : nullptr;
    // `_addDialogToLog` stays false here, so showing a single line never marks its dialog as
    // shown, although the message carries the dialog's id.
    return line ? Begin(DialogIdEnum::Undefined, dialogId, {*line}) : CompletedStream();
}

Stream<DialogState> DialogsManager::ShowMessage(const DialogItem::Message& message) {
    Abort();
    return Begin(DialogIdEnum::Undefined, DialogIdEnum::Undefined, {message});
}

Stream<DialogState> DialogsManager::Begin(DialogIdEnum idWhileLoading, DialogIdEnum dialogId,
                                          const std::vector<DialogItem::Message>& lines) {
    auto state =
        std::make_shared<Property<DialogState>>(DialogState{idWhileLoading, DialogStateEnum::Loading, ""});
    _currentDialogState = state;
    for (const DialogItem::Message& line : lines) {
        DialogMessageData data = MakeMessage(line.Character, line.Emotion);
        data.Id = line.Id;
        data.DialogId = dialogId;
        data.Text = TranslationManager::GetTranslation(line.TranslationKey);
        data.MinDuration = line.MinDuration;
        // `Abort` has emptied the queue, so its size is the number of lines added so far: three
        // lines get the numbers 1, 2 and 3.
        data.MessageNumber = static_cast<int>(_queue.size()) + 1;
        data.TotalMessagesCount = static_cast<int>(lines.size());
        if (line.DisplayType) data.DisplayType = *line.DisplayType;
        _queue.push_back(std::make_shared<const DialogMessageData>(std::move(data)));
    }
    Stream<DialogState> states = state->AsStream();
    // A press before the first line is shown would skip that line.
    _canSkip.Set(false);
    _showTask = ShowWhenRendered(nullptr);
    return states;
}

Promise<ConfirmationResult> DialogsManager::ShowConfirmation(CharacterEnum sender,
                                                             CharacterEmotionEnum emotion,
                                                             const ConfirmationSettings& settings) {
    Abort();
    Promise<ConfirmationResult> answer;
    // The caller's promise and this one must share their result: the caller gets the answer
    // through `_confirmation`, from `Confirm` or from `Abort`.
    _confirmation = answer;
    DialogMessageData question = MakeMessage(sender, emotion);
    question.Id = "confirmation";
    question.Text = settings.Text;
    question.ConfirmationSettings = settings;
    question.Confirm = [this](ConfirmationResult result) {
        // Take the promise out before `Abort`, which would otherwise answer it with `Aborted`
        // instead of the player's choice.
        std::optional<Promise<ConfirmationResult>> pendingAnswer = std::exchange(_confirmation, std::nullopt);
        Abort();
        if (pendingAnswer) pendingAnswer->Set(result);
    };
    _showTask = ShowWhenRendered(std::make_shared<const DialogMessageData>(std::move(question)));
    return answer;
}

DialogMessageData DialogsManager::MakeMessage(CharacterEnum speaker, CharacterEmotionEnum emotion) {
    DialogMessageData data;
    std::shared_ptr<const CharacterItem> character = DialogsCharactersDatabase::Get(speaker);
    // An unknown speaker still gets his text shown, on the default side and without face or voice.
    if (!character) return data;
    data.DisplayType = character->DisplayType;
    // A character can speak even without a portrait for this emotion.
    if (const CharacterItem::EmotionData* expression = character->Find(emotion)) {
        data.CharacterAvatar = expression->SpriteRef.TryLoad();
        int voiceCount = static_cast<int>(expression->Voices.size());
        if (voiceCount > 0)
            data.Voice =
                expression->Voices[static_cast<std::size_t>(Random::Visual().Range(0, voiceCount))].TryLoad();
    }
    return data;
}

// Shows `question` or, if it is null, the first line of the queue. The pointer is passed by value
// so that the coroutine keeps the question alive while it waits.
Task<> DialogsManager::ShowWhenRendered(MessagePointer question) {
    constexpr int MaxFrames = 30;
    co_await ArtRenderer::WhenRendered(MaxFrames);
    if (question)
        _currentMessage.Set(question);
    else
        NextMessageOrClose();
}

// --- The next line, or the end ---

void DialogsManager::NextMessageOrClose() {
    // Null on the first call for a dialog, as `Abort` cleared the message before the dialog began.
    MessagePointer previous = _currentMessage.Value();
    if (_queue.empty()) {
        TutorialSettingsModel* const* settings = _settingsPromise.TryGet();
        // Only this path writes to the log. A dialog that is aborted before its last line has been
        // passed isn't logged and can be shown again.
        if (previous && _addDialogToLog && settings && !(*settings)->DialogsLog.Contains(previous->DialogId))
            (*settings)->DialogsLog.Add(previous->DialogId);
        return Abort();
    }
    MessagePointer line = _queue.front();
    _queue.pop_front();
    // Remember this dialog: a subscriber may respond by starting a different one, which ends this one.
    std::shared_ptr<Property<DialogState>> state = _currentDialogState;
    // A dialog of two lines reports `Loading`, then `MessageShown` and `MessageCompleted` for each
    // line, and finally `DialogCompleted`. The last two states come from `Abort`.
    if (previous) state->Set({previous->DialogId, DialogStateEnum::MessageCompleted, previous->Id});
    // By now the queue and the other members belong to the newer dialog, or to none, so the line
    // taken above is dropped.
    if (state != _currentDialogState) return;
    // Set before the line is published, so that its subscribers already find the right value. A
    // line with a `MinDuration` of 0.3 blocks skipping for that long, one with 0 not at all.
    _canSkip.Set(line->MinDuration <= 0);
    _allowNextTask = line->MinDuration > 0 ? AllowNextAfter(line->MinDuration) : Task<>();
    _currentMessage.Set(line);
    state->Set({line->DialogId, DialogStateEnum::MessageShown, line->Id});
}

Task<> DialogsManager::AllowNextAfter(float seconds) {
    co_await Delay(seconds);
    _canSkip.Set(true);
}

// Ends whatever is running and returns to the idle state. Also does so when nothing is running, so
// each start can call it. The members are moved to locals and reset before the promise and the
// state are notified, because a subscriber may start a new dialog at once, which a later reset
// would wipe out.
void DialogsManager::Abort() {
    std::shared_ptr<Property<DialogState>> state = std::exchange(_currentDialogState, nullptr);
    std::optional<Promise<ConfirmationResult>> pendingAnswer = std::exchange(_confirmation, std::nullopt);
    MessagePointer line = _currentMessage.Value();
    _queue.clear();
    _showTask = {};
    _allowNextTask = {};
    _addDialogToLog = false;
    _canSkip.Set(true);
    _currentMessage.Set(nullptr);

    if (pendingAnswer) pendingAnswer->Set(ConfirmationResult::Aborted);
    if (!state) return;
    // If the dialog ends before its first line was shown, there is no message to take the id from,
    // so `DialogCompleted` comes with `Undefined` and without a `MessageCompleted` before it.
    DialogIdEnum id = line ? line->DialogId : DialogIdEnum::Undefined;
    if (line) state->Set({id, DialogStateEnum::MessageCompleted, line->Id});
    state->Set({id, DialogStateEnum::DialogCompleted, ""});
    state->Complete();
}

}  // namespace Quarro
