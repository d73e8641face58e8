/*
 * Queues the questions from the model and shows them one at a time. ShowNext opens the popup for
 * the oldest question, a command passes the result to Close, and the closed window triggers
 * ShowNext again. Buttons and keys share the same commands, which depend on whether the window can
 * be closed. Questions left when the popup is destroyed are aborted.
 */
#include "game/ui/confirmation/ConfirmationPopup.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/UiBindings.h"
#include "game/input/SystemInputEnum.h"
#include "game/services/localization/FontLocalization.h"
#include "game/ui/lists/LinearSelectableListView.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ConfirmationPopup);

void ConfirmationPopup::Describe(Description<ConfirmationPopup>& fields) {
    fields.Include<UiCanvas>()
        .Require("Text", &ConfirmationPopup::_text)
        .Require("OkButton", &ConfirmationPopup::_okButton)
        .Require("CancelButton", &ConfirmationPopup::_cancelButton)
        .Require("OkButtonText", &ConfirmationPopup::_okButtonText)
        .Require("CancelButtonText", &ConfirmationPopup::_cancelButtonText)
        .Require("OkButtonRoot", &ConfirmationPopup::_okButtonRoot)
        .Require("CloseButton", &ConfirmationPopup::_closeButton)
        .Require("BlockAreaButton", &ConfirmationPopup::_blockAreaButton)
        .Add("ListView", &ConfirmationPopup::_listView);
}

// Dismissing needs an open window and a question that isn't modal. This one property governs the
// close button, the area around the dialog and the Escape key.
ConfirmationPopup::ConfirmationPopup()
    : _canDismiss(CombineLatest(Contract->CloseCommand.CanExecute(), _isModal) |
                  Select([](bool isOpened, bool isModal) { return isOpened && !isModal; }) |
                  ToProperty(false)),
      _dismissCommand(_canDismiss) {}

void ConfirmationPopup::Construct(ConfirmationDialogModel& model) {
    model.RegisterPopup().AddTo(UntilDestroyed);
    model.Confirm
        .Subscribe([this](const Question& question) {
            _questions.push_back(question);
            // Does nothing while another question is up. The new one then waits in the queue until
            // the popup has closed.
            ShowNext();
        })
        .AddTo(UntilDestroyed);
    // Wait a frame, so that all subscribers learn that the popup has closed before it opens again.
    (Contract->OnClosed | Later(1, TimeKind::Frames)).Subscribe([this] { ShowNext(); }).AddTo(UntilDestroyed);

    _okCommand.Subscribe([this] { Close(ConfirmationResult::Ok); }).AddTo(UntilDestroyed);
    _cancelCommand.Subscribe([this] { Close(ConfirmationResult::Cancel); }).AddTo(UntilDestroyed);
    _dismissCommand.Subscribe([this] { Close(ConfirmationResult::Closed); }).AddTo(UntilDestroyed);
    BindTo(_okCommand, *_okButton).AddTo(UntilDestroyed);
    BindTo(_cancelCommand, *_cancelButton).AddTo(UntilDestroyed);
    BindTo(_dismissCommand, *_closeButton).AddTo(UntilDestroyed);
    BindTo(_dismissCommand, *_blockAreaButton).AddTo(UntilDestroyed);
    _isModal.Subscribe([this](bool isModal) { _closeButton->Object().SetActive(!isModal); })
        .AddTo(UntilDestroyed);
    Contract->OnOpening
        .Subscribe([this] {
            // The popup is reused, so the choice made for the last question must not carry over to
            // this one.
            if (_listView) _listView->ResetSelectedOption();
        })
        .AddTo(UntilDestroyed);
}

void ConfirmationPopup::ShowNext() {
    // After an answer `_isAsking` is already false while the window may still be closing, so the
    // stage is checked as well. The subscription to OnClosed tries again later.
    if (_isAsking || _questions.empty() || State() != CanvasStage::Closed) return;
    _isAsking = true;
    // Fills in the texts and buttons before the window opens, so that it doesn't show those of the
    // last question.
    Setup(_questions.front().Parameter);
    Contract->Open();
}

void ConfirmationPopup::Setup(const ConfirmationSettings& settings) {
    using enum ConfirmationSettings::ButtonType;
    _isModal.Set(settings.IsModal);
    _text->SetText(settings.Text);
    SetupButton(settings, Ok, *_okButtonRoot, *_okButtonText);
    SetupButton(settings, Cancel, _cancelButton->Object(), *_cancelButtonText);
}

void ConfirmationPopup::SetupButton(const ConfirmationSettings& settings,
                                    ConfirmationSettings::ButtonType type, SceneObject& button, Label& text) {
    // Looks the button up by type, so the order of the list doesn't matter. If a type is listed
    // twice, the first entry counts.
    auto found = std::ranges::find(settings.Buttons, type, &ConfirmationSettings::ButtonSettings::Type);
    button.SetActive(found != settings.Buttons.end());
    if (found != settings.Buttons.end()) text.SetText(found->Translation);
}

void ConfirmationPopup::Close(ConfirmationResult result) {
    // Only the first result for a question counts. This also keeps a late command from taking the
    // next question off the queue, or from reading an empty one.
    if (!std::exchange(_isAsking, false)) return;
    Question question = _questions.front();
    // The question leaves the queue before its caller hears the result, because the caller may ask
    // another one right away. That one is queued behind the others, and is shown after this window
    // has closed.
    _questions.pop_front();
    question.Next(result);
    question.Complete();
    Contract->Close();
}

void ConfirmationPopup::ProcessSystemInput(SystemInputEnum command) {
    if (_listView) _listView->ProcessInput(command);
    if (command == SystemInputEnum::Cancel) _cancelCommand.Execute();
    // With a list, Ok belongs to the list, which has already received it above. Running the
    // command too would handle one key press twice.
    if (command == SystemInputEnum::Ok && !_listView) _okCommand.Execute();
    if (command == SystemInputEnum::Escape) _dismissCommand.Execute();
}

void ConfirmationPopup::OnDestroyed() {
    // Includes the question being shown, which stays at the front until it is answered. The queue
    // is emptied first, so a question asked in response can't change the list during the loop.
    for (const Question& question : std::exchange(_questions, {})) {
        question.Next(ConfirmationResult::Aborted);
        question.Complete();
    }
}

}  // namespace Quarro
