#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Command.h"
#include "game/story/messenger/IMessenger.h"
#include "game/ui/buttons/AdvancedButtonBase.h"

namespace Quarro {

NAMED_ENUM(MessengerButtonVisibilityEnum, Always = 0, Unread = 1)

// Opens the messenger, and has a sticker while something in it is unread.
class MessengerButton : public ComponentOf<MessengerButton, UiElement> {
public:
    using VisibilityModeEnum = MessengerButtonVisibilityEnum;
    static void Describe(Description<MessengerButton>& fields);
    void Construct(IMessenger& messenger);

    // Nothing while the button is not there.
    void OpenMessenger() { _clickCommand.Execute(); }
    bool HaveUnread() const { return _stickerVisible.Value(); }

private:
    void UpdateState();

    Ref<AdvancedButtonBase> _button;
    Ref<SceneObject> _stickerRect;
    Ref<SceneObject> _buttonRect;
    // When it is there, apart from an empty messenger.
    VisibilityModeEnum _visibilityMode = VisibilityModeEnum::Always;

    const IMessenger* _messenger = nullptr;
    Property<bool> _buttonVisible;
    Property<bool> _stickerVisible;
    Command<> _clickCommand{_buttonVisible.AsReadOnly()};
    Tween _buttonTween;
    Tween _stickerTween;
};

}  // namespace Quarro
