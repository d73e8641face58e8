#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/app/ReactiveOperation.h"
#include "game/ui/confirmation/ConfirmationSettings.h"

namespace Quarro {

// `Closed`: the player dismissed the question. `Aborted`: the question couldn't be shown, or disappeared
// before the player answered.
NAMED_ENUM(ConfirmationResult, Ok = 0, Cancel = 1, Closed = 2, Aborted = 3)

// Asks the player questions, which a window of the current scene shows. App-wide.
//
//     ConfirmationSettings question = ConfirmationSettings::YesNo(text, false);
//     if (co_await model.Ask(question)) Leave();
//
// Scenes that ask questions must list "ConfirmationPopup" in their `PreloadWindows`.
class ConfirmationDialogModel {
public:
    ConfirmationDialogModel();

    ReactiveOperation<ConfirmationSettings, ConfirmationResult> Confirm;
    // Returns whether the player says yes. Any other outcome counts as no.
    Task<bool> Ask(ConfirmationSettings question);

    // The window that shows the questions calls this, and keeps the subscription until it is destroyed.
    // Without such a window, questions are aborted.
    Subscription RegisterPopup();
    // Whether the current scene can show questions.
    ReadOnlyProperty<bool> CanShowQuestions() const { return _canShowQuestions; }

private:
    int _popupCount = 0;
    Property<bool> _canShowQuestions;
    Disposables _disposables;
};

}  // namespace Quarro
