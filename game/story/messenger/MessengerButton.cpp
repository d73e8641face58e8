#include "game/story/messenger/MessengerButton.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(MessengerButton);

constexpr double PopSeconds = 0.2;

void MessengerButton::Describe(Description<MessengerButton>& fields) {
    fields.Require("Button", &MessengerButton::_button)
        .Require("StickerRect", &MessengerButton::_sticker)
        .Require("ButtonRect", &MessengerButton::_buttonRoot)
        .Add("VisibilityMode", &MessengerButton::_visibilityMode);
}

static Tween PopInOrOut(SceneObject& object, bool isShown, double popInDelay) {
    return ScaleTo(object, isShown ? 1 : 0, PopSeconds)
        .Eased(isShown ? Ease::OutBack : Ease::InBack)
        .Delayed(isShown ? popInDelay : 0);
}

void MessengerButton::Construct(IMessenger& messenger) {
    _messenger = &messenger;
    _buttonRoot->SetLocalScale({0, 0});
    _sticker->SetLocalScale({0, 0});
    ObserveAnyChange(messenger.MessagesLog()).Subscribe([this] { UpdateState(); }).AddTo(UntilDestroyed);
    UpdateState();

    _buttonVisible
        .Subscribe([this](bool isVisible) { _buttonTween = PopInOrOut(*_buttonRoot, isVisible, 0); })
        .AddTo(UntilDestroyed);
    _stickerVisible
        .Subscribe([this](bool isVisible) { _stickerTween = PopInOrOut(*_sticker, isVisible, PopSeconds); })
        .AddTo(UntilDestroyed);
    _clickCommand.Subscribe([&messenger] { messenger.State().Set(MessengerStateEnum::Chat); })
        .AddTo(UntilDestroyed);
    BindTo(_clickCommand, *_button).AddTo(UntilDestroyed);
}

void MessengerButton::UpdateState() {
    const auto& log = _messenger->MessagesLog();
    bool hasUnread = std::ranges::any_of(log, [](const auto& message) { return !message->IsRead; });
    _stickerVisible.Set(hasUnread);
    _buttonVisible.Set(!log.IsEmpty() && (hasUnread || _visibilityMode == VisibilityModeEnum::Always));
}

}  // namespace Quarro
