#include "game/story/messenger/MessengerChatView.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/LayoutGroup.h"
#include "game/audio/IAudio.h"
#include "game/input/glyphs/ControlGlyphHint.h"
#include "game/services/localization/TranslationManager.h"

namespace Quarro {

REGISTER_COMPONENT(MessengerChatView);

using Corvane::SDK::Localization::TranslationManager;

void MessengerChatView::Describe(Description<MessengerChatView>& fields) {
    fields.Require("ChannelHeader", &MessengerChatView::_channelHeader)
        .Require("ChannelIcon", &MessengerChatView::_channelIcon)
        .Require("Scroll", &MessengerChatView::_scroll)
        .Require("LeftTemplate", &MessengerChatView::_leftTemplate)
        .Require("RightTemplate", &MessengerChatView::_rightTemplate)
        .Require("ClickBlockerButton", &MessengerChatView::_clickBlockerButton)
        .Require("WritingAnimation", &MessengerChatView::_writingAnimation)
        .Require("OkButton", &MessengerChatView::_okButton)
        .Require("BackButton", &MessengerChatView::_backButton)
        .Require("OkButtonText", &MessengerChatView::_okButtonText)
        .Add("OkButtonHint", &MessengerChatView::_okButtonHint)
        .Add("OkButtonSprite", &MessengerChatView::_okButtonSprite)
        .Add("InactiveButtonSprite", &MessengerChatView::_inactiveButtonSprite)
        .Add("CloseButtonSprite", &MessengerChatView::_closeButtonSprite)
        .Add("LeftMessageSound", &MessengerChatView::_leftMessageSound)
        .Add("RightMessageSound", &MessengerChatView::_rightMessageSound);
}

void MessengerChatView::Configure(IMessenger& messenger, IAudio& audio) {
    _messenger = &messenger;
    _audio = &audio;
    _leftTemplate->Object().SetActive(false);
    _rightTemplate->Object().SetActive(false);

    messenger.Channel()
        .Subscribe([this](const IMessenger::ChannelPointer& channel) {
            if (channel) SetupChannel(*channel);
        })
        .AddTo(UntilDestroyed);
    messenger.MessagesLog().Cleared().Subscribe([this] { ClearMessages(); }).AddTo(UntilDestroyed);
    messenger.MessagesLog()
        .Added()
        .Subscribe([this](const ListItem<MessagePointer>& added) { EnqueueMessage(added.Value); })
        .AddTo(UntilDestroyed);
    for (const MessagePointer& message : messenger.MessagesLog()) EnqueueMessage(message);

    auto skipDelay = [this] { _queueRoutineTimer = 0; };
    _clickBlockerButton->Clicked.Subscribe(skipDelay).AddTo(UntilDestroyed);
    _okButton->OnClick().Subscribe([this] { HandleOkButton(); }).AddTo(UntilDestroyed);
    _backButton->OnClick().Subscribe([this] { HandleOkButton(); }).AddTo(UntilDestroyed);
    ApplyQueueState(QueueTypeEnum::Empty, nullptr);
    HideKeyHint();
}

void MessengerChatView::SetupChannel(const ChannelData& channel) {
    _channelHeader->SetText(channel.Header);
    _channelIcon->SetFace(channel.Icon);
}

void MessengerChatView::OnEnabled() {
    if (!_messenger) return;
    IgnoreOkKeyBriefly();
    _queueRoutine = ProcessQueueRoutine();
}

void MessengerChatView::OnDisabled() {
    _queueRoutine = {};
    HideKeyHint();
}

void MessengerChatView::HideKeyHint() {
    if (_okButtonHint) _okButtonHint->SetAction(ExtendedSystemInputEnum::None);
}

void MessengerChatView::IgnoreOkKeyBriefly() {
    // Long enough for the player to notice a letter that has just appeared.
    constexpr double ReactionSeconds = 0.5;
    _okIgnoredUntil = Clocks::Current().Now(TimeKind::Real) + ReactionSeconds;
}

// --- The queue ---

void MessengerChatView::EnqueueMessage(const MessagePointer& message) {
    // While the chat is closed, letters can't be laid out, so even read ones go into the queue.
    if (message->IsRead && IsActive())
        AddMessageView(message);
    else
        _messagesQueue.push_back(message);
}

void MessengerChatView::ClearMessages() {
    for (const Ref<MessageEntry>& entry : std::exchange(_messages, {})) {
        if (entry) entry->Object().Destroy();
    }
    _messagesQueue.clear();
}

Task<> MessengerChatView::ProcessQueueRoutine() {
    constexpr float PollSeconds = 0.5f;
    co_await Yield();
    while (true) {
        for (; !_messagesQueue.empty() && _messagesQueue.front()->IsRead; _messagesQueue.pop_front())
            AddMessageView(_messagesQueue.front());
        MessagePointer next = _messagesQueue.empty() ? nullptr : _messagesQueue.front();
        _queueRoutineTimer = next ? next->Delay : PollSeconds;
        ApplyQueueState(next ? QueueTypeEnum::Queued : QueueTypeEnum::Empty, next);
        while (_queueRoutineTimer > 0) {
            co_await Yield();
            _queueRoutineTimer -= Clocks::Current().Delta(TimeKind::Real);
        }
        if (!next || _messagesQueue.empty() || _messagesQueue.front() != next) continue;
        _messagesQueue.pop_front();
        ApplyQueueState(QueueTypeEnum::Message, next);
        co_await Yield();
    }
}

void MessengerChatView::ApplyQueueState(QueueTypeEnum type, const MessagePointer& message) {
    bool isFromFriend = message && message->DisplayType == DisplayTypeEnum::Left;
    AnimateWriting(type == QueueTypeEnum::Queued && isFromFriend);
    _clickBlockerButton->Object().SetActive(type != QueueTypeEnum::Empty);
    if (type == QueueTypeEnum::Empty) {
        UpdateOkButton(OkButtonEnum::CloseChat, TranslationManager::GetTranslation("windows.common.close"));
    } else if (type == QueueTypeEnum::Queued && isFromFriend) {
        UpdateOkButton(OkButtonEnum::Inactive, _okButtonText->Text());
    } else if (type == QueueTypeEnum::Queued) {
        UpdateOkButton(
            OkButtonEnum::SendMessage,
            message->Text.empty() ? TranslationManager::GetTranslation("messenger.okbutton") : message->Text);
    } else {
        AddMessageView(message);
        _audio->PlayUiOneShot(isFromFriend ? _leftMessageSound : _rightMessageSound);
    }
}

// --- The view ---

void MessengerChatView::AddMessageView(const MessagePointer& message) {
    bool isRight = message->DisplayType == DisplayTypeEnum::Right;
    SceneObject& pattern = (isRight ? _rightTemplate : _leftTemplate)->Object();
    SceneObject& parent = *pattern.Parent();
    auto& entry = parent.Adopt(CopyOf(pattern)).Need<MessageEntry>();
    entry.Object().SetSiblingIndex(parent.ChildCount() - 2);
    entry.Setup(*message);
    _messages.push_back(entry);
    ScrollTo(entry.Object());
    if (message->IsRead) return;
    _messenger->MarkRead(message);
    if (_messagesQueue.empty()) IgnoreOkKeyBriefly();
}

void MessengerChatView::ScrollTo(SceneObject& element) {
    // Wait until the layout has placed the letter.
    auto show = [](Ref<ScrollArea> scroll, Ref<SceneObject> target) -> Task<> {
        co_await DelayFrames(2);
        if (scroll && target && target->IsActive()) scroll->ScrollIntoView(*UiRect::Of(*target));
    };
    UntilDisabled.Run(show(_scroll, element), "showing the last letter");
}

void MessengerChatView::AnimateWriting(bool isWriting) {
    constexpr double GrowSeconds = 0.2, ShrinkSeconds = 0.1;
    if (std::exchange(_isWriting, isWriting) == isWriting) return;
    SceneObject& hand = _writingAnimation->Child(0);
    // The writing hand leaves the layout before it has shrunk, so that the finished letter appears in the
    // same place.
    _writingAnimation->Need<LayoutElement>().SetIgnoresLayout(!isWriting);
    if (isWriting) {
        _writingAnimation->SetActive(true);
        _writingTween = ScaleTo(hand, 1, GrowSeconds).Eased(Ease::OutBack);
        ScrollTo(*_writingAnimation);
    } else {
        _writingTween =
            ScaleTo(hand, 0, ShrinkSeconds).OnEnd([this] { _writingAnimation->SetActive(false); });
    }
}

void MessengerChatView::UpdateOkButton(OkButtonEnum state, const std::string& label) {
    constexpr float PulseScale = 0.9f;
    constexpr double PulseSeconds = 0.8;
    _okButtonState = state;
    _okButton->SetInteractable(state != OkButtonEnum::Inactive);
    _okButtonText->SetText(label);
    _pulseTween.Kill();
    _okButton->Object().SetLocalScale({1, 1});
    bool sendsMessage = state == OkButtonEnum::SendMessage, closesChat = state == OkButtonEnum::CloseChat;
    // The back button looks like a close button, so show it only when it closes the chat.
    _backButton->Object().SetActive(closesChat);
    if (_okButtonHint)
        _okButtonHint->SetAction(closesChat     ? ExtendedSystemInputEnum::Cancel
                                 : sendsMessage ? ExtendedSystemInputEnum::Ok
                                                : ExtendedSystemInputEnum::None);
    _okButton->Object().Need<UiImage>().SetSprite(closesChat     ? _closeButtonSprite
                                                  : sendsMessage ? _okButtonSprite
                                                                 : _inactiveButtonSprite);
    if (sendsMessage)
        _pulseTween = ScaleTo(_okButton->Object(), PulseScale, PulseSeconds)
                          .Eased(Ease::InOutSine)
                          .Endless(LoopKind::Yoyo);
}

// --- Input ---

void MessengerChatView::HandleOkButton() {
    if (_okButtonState == OkButtonEnum::CloseChat) _messenger->State().Set(MessengerStateEnum::Closed);
    if (_okButtonState == OkButtonEnum::SendMessage) _queueRoutineTimer = 0;
}

void MessengerChatView::ProcessInput(SystemInputEnum command) {
    if (command == SystemInputEnum::Ok && Clocks::Current().Now(TimeKind::Real) < _okIgnoredUntil) return;
    if (_okButtonState == OkButtonEnum::CloseChat && (IsBack(command) || command == SystemInputEnum::Ok)) {
        _messenger->State().Set(MessengerStateEnum::Closed);
    } else if (command == SystemInputEnum::Ok) {
        _queueRoutineTimer = 0;
    }
}

}  // namespace Quarro
