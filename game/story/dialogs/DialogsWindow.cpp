/*
 * Turns the current message into what is on screen, and the player's presses into answers or
 * requests for the next line. A new message opens the window and fills one of its two sides; if
 * there is none at the end of a frame, the window closes. The window keeps no copy of the message:
 * each press looks up the current one again to decide what it means.
 */
#include "game/story/dialogs/DialogsWindow.h"

#include "engine/audio/AudioClip.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/UiBindings.h"
#include "game/audio/IAudio.h"
#include "game/input/SystemInputEnum.h"

namespace Quarro {

REGISTER_COMPONENT(DialogsWindow);

void DialogsWindow::Describe(Description<DialogsWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("BigButton", &DialogsWindow::_bigButton)
        .Require("LeftTemplate", &DialogsWindow::_leftTemplate)
        .Require("RightTemplate", &DialogsWindow::_rightTemplate);
}

void DialogsWindow::Construct(IDialogs& dialogs) {
    _dialogs = &dialogs;
    dialogs.CurrentMessage()
        .Subscribe([this](const IDialogs::MessagePointer& message) {
            if (message) ConfigureAndOpen(*message);
        })
        .AddTo(UntilDestroyed);
    // Check at the end of the frame, to stay open if one dialog ends and the next begins in the same frame.
    (CombineLatest(dialogs.CurrentMessage(), Contract->State) | LastOfFrame())
        .Subscribe([this] {
            // The window's state is watched as well as the message, so the check is repeated when
            // the window changes stage after the message has gone.
            if (!Current()) Contract->Close();
        })
        .AddTo(UntilDestroyed);

    _clickCommand.Subscribe([this] { AreaPressed(); }).AddTo(UntilDestroyed);
    BindTo(_clickCommand, *_bigButton).AddTo(UntilDestroyed);
    for (const Ref<DialogTemplate>& side : {_leftTemplate, _rightTemplate}) {
        side->OnOkClick.Subscribe([this] { Answer(ConfirmationResult::Ok); }).AddTo(UntilDestroyed);
        side->OnCancelClick.Subscribe([this] { Answer(ConfirmationResult::Cancel); }).AddTo(UntilDestroyed);
    }
}

void DialogsWindow::ConfigureAndOpen(const DialogMessageData& messageData) {
    // A question goes to the left whatever its `DisplayType`, as the right side has no way to ask
    // it.
    bool isLeft = messageData.DisplayType == DisplayTypeEnum::Left || messageData.ConfirmationSettings;
    // `OpenCommand` is disabled while the window is closing, so force it.
    if (State() == CanvasStage::Closed || State() == CanvasStage::Closing)
        Contract->OpenCommand.ForceExecute(false);
    _leftTemplate->Object().SetActive(isLeft);
    _rightTemplate->Object().SetActive(!isLeft);
    Audio().PlayOneShot(messageData.Voice, AudioChannelEnum::Character);
    (isLeft ? _leftTemplate : _rightTemplate)->Configure(messageData);
}

void DialogsWindow::AreaPressed() {
    IDialogs::MessagePointer message = Current();
    if (!message || !message->ConfirmationSettings) {
        // A modal question matches neither branch, so a press beside its buttons does nothing.
        _dialogs->Next().Execute();
    } else if (!message->ConfirmationSettings->IsModal) {
        Answer(ConfirmationResult::Closed);
    }
}

void DialogsWindow::Answer(ConfirmationResult result) {
    IDialogs::MessagePointer message = Current();
    // A plain line may have no `Confirm`. The local pointer keeps the message alive during the
    // call, even if the callback replaces the current one.
    if (message && message->Confirm) message->Confirm(result);
}

void DialogsWindow::ProcessSystemInput(SystemInputEnum command) {
    IDialogs::MessagePointer message = Current();
    // For a plain line, any command counts as a press on the area. For a question only Escape
    // does, so a modal one ignores it.
    if (!message || !message->ConfirmationSettings || command == SystemInputEnum::Escape)
        return AreaPressed();
    if (command == SystemInputEnum::Cancel) return Answer(ConfirmationResult::Cancel);
    // The Ok key presses the selected button. At first, that is the question's Ok button.
    HandleFocusInput(command);
}

}  // namespace Quarro
