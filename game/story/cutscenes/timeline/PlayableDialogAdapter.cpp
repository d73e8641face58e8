/*
 * Passes lines from the timeline to `IDialogs`, and reports back when a line is completed.
 */
#include "game/story/cutscenes/timeline/PlayableDialogAdapter.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(PlayableDialogAdapter);

void PlayableDialogAdapter::ShowMessage(const DialogItem::Message& message) {
    if (!_dialogs || message.Id == _currentMessageId) return;
    _currentMessageId = message.Id;
    // If the new line interrupts another, don't report the interrupted one as read.
    _completionSubscription.Dispose();
    auto whenRead =
        Where([](const DialogState& state) { return state.State == DialogStateEnum::DialogCompleted; });
    _completionSubscription = (_dialogs->ShowMessage(message) | whenRead).Subscribe([this] {
        // Cleared before emitting, because a subscriber may show the next line right away.
        // Clearing afterwards would wipe out that line's id.
        _currentMessageId.clear();
        OnConfirmation.Next();
    });
}

void PlayableDialogAdapter::HideMessage() {
    if (_dialogs && _dialogs->CurrentMessage().Value()) _dialogs->Next().Execute();
}

}  // namespace Quarro
