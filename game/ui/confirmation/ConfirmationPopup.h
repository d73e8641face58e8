#pragma once

#include "engine/ui/Button.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/windows/UiCanvas.h"

#include <deque>

namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class LinearSelectableListView;

// Shows the questions of the `ConfirmationDialogModel`, one after the other.
class ConfirmationPopup : public ComponentOf<ConfirmationPopup, UiCanvas> {
public:
    static void Describe(Description<ConfirmationPopup>& fields);
    ConfirmationPopup();
    void Construct(ConfirmationDialogModel& model);

    void ProcessSystemInput(SystemInputEnum command) override;
    void OnDestroyed() override;

private:
    using Label = Corvane::SDK::Localization::FontLocalization;
    using Question = decltype(ConfirmationDialogModel::Confirm)::Context;

    // Shows the oldest question, if there is one and the popup is closed.
    void ShowNext();
    void Setup(const ConfirmationSettings& settings);
    static void SetupButton(const ConfirmationSettings& settings, ConfirmationSettings::ButtonType type,
                            SceneObject& button, Label& text);
    void Close(ConfirmationResult result);

    Ref<Label> _text;
    Ref<AdvancedButtonBase> _okButton;
    Ref<AdvancedButtonBase> _cancelButton;
    Ref<Label> _okButtonText;
    Ref<Label> _cancelButtonText;
    // Contains the Ok button. Hidden if the question has none.
    Ref<SceneObject> _okButtonRoot;
    Ref<AdvancedButtonWrapper> _closeButton;
    // Covers the area around the dialog. A tap there dismisses the question, unless it is modal.
    Ref<Button> _blockAreaButton;
    Ref<LinearSelectableListView> _listView;

    Property<bool> _isModal;
    ReadOnlyProperty<bool> _canDismiss;
    Command<> _okCommand{Contract->CloseCommand.CanExecute()};
    Command<> _cancelCommand{Contract->CloseCommand.CanExecute()};
    Command<> _dismissCommand;
    // The unanswered questions, the oldest first. While `_isAsking`, the oldest is being shown.
    std::deque<Question> _questions;
    bool _isAsking = false;
};

}  // namespace Quarro
