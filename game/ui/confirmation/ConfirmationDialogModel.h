#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/app/ReactiveOperation.h"
#include "game/ui/confirmation/ConfirmationSettings.h"

namespace Quarro {

// `Closed` without a choice; `Aborted` if nobody could be asked, or no longer.
NAMED_ENUM(ConfirmationResult, Ok = 0, Cancel = 1, Closed = 2, Aborted = 3)

// Asks the player, whichever window shows the question. App-wide.
//
//     ConfirmationSettings question = ConfirmationSettings::YesNo(text, false);
//     if (co_await model.Ask(question)) Leave();
//
// Scenes that ask name the "ConfirmationPopup" among their `PreloadWindows`.
class ConfirmationDialogModel {
public:
    ConfirmationDialogModel();

    ReactiveOperation<ConfirmationSettings, ConfirmationResult> Confirm;
    // Whether he says yes. However else the question ends, that is a no.
    Task<bool> Ask(ConfirmationSettings question);

    // Somebody shows the questions, until the end of the token.
    Subscription ShowQuestions();
    // Somebody does.
    ReadOnlyProperty<bool> IsShown() const { return _isShown; }

private:
    int _popups = 0;
    Property<bool> _isShown;
    Disposables _disposables;
};

}  // namespace Quarro
