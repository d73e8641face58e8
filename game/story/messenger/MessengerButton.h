#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Command.h"
#include "game/story/messenger/IMessenger.h"
#include "game/ui/buttons/AdvancedButtonBase.h"

namespace Quarro {

NAMED_ENUM(MessengerButtonVisibilityEnum, Always = 0, Unread = 1)

// The button that opens the messenger. A sticker on it shows that there are unread letters.
class MessengerButton : public ComponentOf<MessengerButton, UiElement> {
public:
    using VisibilityModeEnum = MessengerButtonVisibilityEnum;
    static void Describe(Description<MessengerButton>& fields);
    void Construct(IMessenger& messenger);

    // Does nothing while the button is hidden.
    void OpenMessenger() { _clickCommand.Execute(); }
    bool HaveUnread() const { return _stickerVisible.Value(); }

private:
    void UpdateState();

    Ref<AdvancedButtonBase> _button;
    Ref<SceneObject> _sticker;
    Ref<SceneObject> _buttonRoot;
    // When to show the button. It is always hidden while the messenger is empty.
    VisibilityModeEnum _visibilityMode = VisibilityModeEnum::Always;

    const IMessenger* _messenger = nullptr;
    Property<bool> _buttonVisible;
    Property<bool> _stickerVisible;
    Command<> _clickCommand{_buttonVisible.AsReadOnly()};
    Tween _buttonTween;
    Tween _stickerTween;
};

}  // namespace Quarro
