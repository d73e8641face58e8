/*
 * Fills one side of the dialog window from a `DialogMessageData`: face, text, page dots and, for a
 * question, the answer buttons. `Configure` is called once per message and sets all of these anew.
 * Button presses leave through `OnOkClick` and `OnCancelClick`, which say nothing about the
 * message they answer.
 */
#include "game/story/dialogs/DialogTemplate.h"

#include "engine/base/Log.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(DialogTemplate);

void DialogTemplate::Describe(Description<DialogTemplate>& fields) {
    fields.Require("CharacterAvatar", &DialogTemplate::_characterAvatar)
        .Require("MessageText", &DialogTemplate::_messageText)
        .Require("NextIcon", &DialogTemplate::_nextIcon)
        .Add("PageDots", &DialogTemplate::_pageDots)
        .Add("InactivePageColor", &DialogTemplate::_inactivePageColor)
        .Add("ActivePageColor", &DialogTemplate::_activePageColor)
        .Add("ButtonsBlock", &DialogTemplate::_buttonsBlock)
        .Add("OkButton", &DialogTemplate::_okButton)
        .Add("CancelButton", &DialogTemplate::_cancelButton)
        .Add("OkButtonText", &DialogTemplate::_okButtonText)
        .Add("CancelButtonText", &DialogTemplate::_cancelButtonText)
        .Add("OkButtonRoot", &DialogTemplate::_okButtonRoot)
        .Add("Animator", &DialogTemplate::_animator);
}

void DialogTemplate::OnCreated() {
    if (!_buttonsBlock) return;
    _okButton->OnClick().Subscribe([this] { OnOkClick.Next(); }).AddTo(UntilDestroyed);
    _cancelButton->OnClick().Subscribe([this] { OnCancelClick.Next(); }).AddTo(UntilDestroyed);
}

void DialogTemplate::Configure(const DialogMessageData& messageData) {
    static const AnimatorKey Say("Say");
    // The exchange comes first in the condition, so the first line is remembered even on a side
    // without an animator.
    if (std::exchange(_hasSpoken, true) && _animator) _animator->SetTrigger(Say);
    _characterAvatar->SetFace(messageData.CharacterAvatar);
    _messageText->SetText(messageData.Text);
    ConfigurePaginator(messageData.MessageNumber, messageData.TotalMessagesCount);
    ConfigureConfirmation(messageData.ConfirmationSettings);
}

void DialogTemplate::ConfigureConfirmation(const std::optional<ConfirmationSettings>& settings) {
    using enum ConfirmationSettings::ButtonType;
    // A side without buttons can't get an answer, so it reports a cancel instead. That happens
    // while `Configure` is still running, so whoever needs it must have subscribed to
    // `OnCancelClick` before.
    if (!_buttonsBlock) {
        _nextIcon->SetActive(true);
        if (!settings) return;
        Log::Error("Confirmation is not available for this character, use default: Aldwen");
        return OnCancelClick.Next();
    }
    _nextIcon->SetActive(!settings);
    _buttonsBlock->SetActive(settings.has_value());
    if (!settings) return;
    SetupButton(*settings, Ok, *_okButtonRoot, *_okButtonText);
    SetupButton(*settings, Cancel, _cancelButton->Object(), *_cancelButtonText);
}

// A button missing from the settings is hidden and keeps its old text, which is set again before
// it next appears.
void DialogTemplate::SetupButton(const ConfirmationSettings& settings, ConfirmationSettings::ButtonType type,
                                 SceneObject& button, Label& buttonText) {
    auto found = std::ranges::find(settings.Buttons, type, &ConfirmationSettings::ButtonSettings::Type);
    button.SetActive(found != settings.Buttons.end());
    if (found != settings.Buttons.end()) buttonText.SetText(found->Translation);
}

void DialogTemplate::ConfigurePaginator(int pageNum, int totalPages) {
    // With five dots, message 2 of 3 shows three dots and lights the second. Message 7 of 8 shows
    // all five and lights none.
    for (std::size_t i = 0; i < _pageDots.size(); ++i) {
        int page = static_cast<int>(i) + 1;
        _pageDots[i]->Object().SetActive(page <= totalPages);
        _pageDots[i]->Color = page == pageNum ? _activePageColor : _inactivePageColor;
    }
}

}  // namespace Quarro
