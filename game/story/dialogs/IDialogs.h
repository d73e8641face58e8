#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/Operators.h"
#include "engine/flow/Promise.h"
#include "game/story/dialogs/DialogItem.h"
#include "game/story/dialogs/DialogMessageData.h"

namespace Quarro {

NAMED_ENUM(DialogStateEnum, Loading = 0, MessageShown = 1, MessageCompleted = 2, DialogCompleted = 3)

struct DialogState {
    DialogIdEnum Id = DialogIdEnum::Undefined;
    DialogStateEnum State = DialogStateEnum::DialogCompleted;
    // The id of the line, for `MessageShown` and `MessageCompleted`. Otherwise empty.
    std::string MessageId;

    bool operator==(const DialogState&) const = default;
};

// Makes characters speak, one at a time: a new dialog interrupts the current one. App-wide; visible in scenes
// that have a `DialogsWindow`.
//
// The returned streams report the progress of the dialog, and end with it. If there is nothing to show, the
// stream reports `DialogCompleted` immediately. This happens if there is no such dialog or line, or if the
// dialog is `OncePerInstall` and the player has already seen it.
class IDialogs {
public:
    using MessagePointer = std::shared_ptr<const DialogMessageData>;
    virtual ~IDialogs() = default;

    // Asks the player a question. The result is `Aborted` if another dialog begins, or the scene changes,
    // before he has answered.
    virtual Promise<ConfirmationResult> ShowConfirmation(CharacterEnum sender, CharacterEmotionEnum emotion,
                                                         const ConfirmationSettings& settings) = 0;
    // Shows a single line.
    virtual Stream<DialogState> ShowMessage(const DialogItem::Message& message) = 0;
    // Shows a single line of a dialog. `messageIndex` counts from 0.
    virtual Stream<DialogState> ShowMessage(DialogIdEnum dialogId, int messageIndex) = 0;
    virtual Stream<DialogState> ShowDialog(DialogIdEnum dialogId) = 0;

    // Shows the next line, or ends the dialog after the last one. Disabled until the current line's
    // `MinDuration` has passed. If a question is being shown, this aborts it.
    virtual Command<>& Next() = 0;
    // Null while nobody speaks.
    virtual ReadOnlyProperty<MessagePointer> CurrentMessage() const = 0;
};

// Waits until the dialog is over.
inline Task<> WaitForCompletion(Stream<DialogState> dialog) {
    auto whenCompleted =
        Where([](const DialogState& state) { return state.State == DialogStateEnum::DialogCompleted; });
    co_await First(dialog | whenCompleted);
}

}  // namespace Quarro
