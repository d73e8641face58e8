#pragma once

#include "engine/ui/Button.h"
#include "game/ui/buttons/AdvancedButtonBase.h"

namespace Engine {
class AudioClip;
}

namespace Quarro {

class IAudio;
class UiEventsModel;

// Sits beside a button, plays its sounds, and reports its clicks to the game: even those made while it can't
// be used, so that a window can say why.
class AdvancedButtonWrapper : public ComponentOf<AdvancedButtonWrapper, AdvancedButtonBase> {
public:
    static void Describe(Description<AdvancedButtonWrapper>& fields);
    void Construct(IAudio& audio, UiEventsModel& events);

    Subject<>& OnClick() override { return Button().Clicked; }
    // Emits clicks while the button isn't interactable.
    Subject<>& OnInactiveClick() { return Button().Refused; }
    bool Interactable() const override { return Button().IsInteractable(); }
    void SetInteractable(bool isInteractable) override;
    // Acts like a tap.
    void Click() { Button().Use(); }
    Engine::Button& Button() const;

    void OnEnabled() override;

private:
    void ShowSecondary();

    bool _playClickSounds = true;
    std::shared_ptr<const AudioClip> _clickSoundOverride;
    std::shared_ptr<const AudioClip> _inactiveClickSoundOverride;

    // A second way to show whether the button can be used, besides the button's own transition.
    SelectableTransition _secondaryTransition = SelectableTransition::None;
    Color _secNormalColor;
    Color _secDisabledColor;
    std::shared_ptr<Sprite> _secDisabledSprite;
    std::string _secNormalAnimation;
    std::string _secDisabledAnimation;

    mutable Engine::Button* _button = nullptr;
};

}  // namespace Quarro
