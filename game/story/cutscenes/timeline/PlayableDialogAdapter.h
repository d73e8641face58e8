#pragma once

#include "engine/flow/Subject.h"
#include "engine/scene/ComponentType.h"
#include "game/story/dialogs/IDialogs.h"

namespace Quarro {

// Shows the lines of a cutscene's timeline through `IDialogs`.
class PlayableDialogAdapter : public ComponentOf<PlayableDialogAdapter> {
public:
    void Configure(IDialogs& dialogs) { _dialogs = &dialogs; }

    // Does nothing if this line is already being shown.
    void ShowMessage(const DialogItem::Message& message);
    // Ends the line that is being shown, even if it isn't from this cutscene. Does nothing before the line's
    // `MinDuration` has passed.
    void HideMessage();
    // Emits when the player has read the line, or something outside the cutscene has interrupted it.
    Subject<> OnConfirmation;

    void OnDestroyed() override { HideMessage(); }

private:
    IDialogs* _dialogs = nullptr;
    std::string _currentMessageId;
    Subscription _completionSubscription;
};

}  // namespace Quarro
