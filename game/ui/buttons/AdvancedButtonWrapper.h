#pragma once

#include "engine/ui/Button.h"
#include "game/ui/buttons/AdvancedButtonBase.h"

namespace Engine {
class AudioClip;
}

namespace Quarro {

class IAudio;
class UiEventsModel;

// Plays the sounds of the button on the same object, and reports its clicks to the `UiEventsModel`, even
// those made while the button can't be used.
class AdvancedButtonWrapper : public ComponentOf<AdvancedButtonWrapper, AdvancedButtonBase> {
public:
    static void Describe(Description<AdvancedButtonWrapper>& fields);
    void Construct(IAudio& audio, UiEventsModel& events);

    Subject<>& OnClick() override { return Button().Clicked; }
    // Emits when the player clicks the button while it isn't interactable.
    Subject<>& OnInactiveClick() { return Button().Refused; }
    bool Interactable() const override { return Button().IsInteractable(); }
    void SetInteractable(bool isInteractable) override;
    // Presses the button, as a tap does.
    void Click() { Button().Use(); }
    Engine::Button& Button() const;

    void OnEnabled() override;

private:
    void ShowSecondaryTransition();

    bool _playClickSounds = true;
    std::shared_ptr<const AudioClip> _clickSoundOverride;
    std::shared_ptr<const AudioClip> _inactiveClickSoundOverride;

    // A second way to show whether the button can be used, besides the button's own transition. Ignored if
    // both are of the same kind.
    SelectableTransition _secondaryTransition = SelectableTransition::None;
    Color _secNormalColor;
    Color _secDisabledColor;
    std::shared_ptr<Sprite> _secDisabledSprite;
    std::string _secNormalAnimation;
    std::string _secDisabledAnimation;

    mutable Engine::Button* _button = nullptr;
};

}  // namespace Quarro
