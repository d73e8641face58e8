/*
 * Turns the clicks of an engine button into sounds and UI events, and gives the button a second
 * visual sign of whether it can be used. Construct subscribes to the accepted and the refused
 * clicks until the component is destroyed. The second sign is applied on enabling and on each
 * SetInteractable while active, so a change made directly on the engine button doesn't refresh it.
 */
#include "game/ui/buttons/AdvancedButtonWrapper.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/AssetField.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "game/audio/IAudio.h"
#include "game/ui/events/UiEventsModel.h"

namespace Quarro {

REGISTER_COMPONENT(AdvancedButtonWrapper, Button);

void AdvancedButtonWrapper::Describe(Description<AdvancedButtonWrapper>& fields) {
    fields.Add("PlayClickSounds", &AdvancedButtonWrapper::_playClickSounds)
        .Add("ClickSoundOverride", &AdvancedButtonWrapper::_clickSoundOverride)
        .Add("InactiveClickSoundOverride", &AdvancedButtonWrapper::_inactiveClickSoundOverride)
        .Add("SecondaryTransition", &AdvancedButtonWrapper::_secondaryTransition)
        .Add("SecNormalColor", &AdvancedButtonWrapper::_secNormalColor)
        .Add("SecDisabledColor", &AdvancedButtonWrapper::_secDisabledColor)
        .Add("SecDisabledSprite", &AdvancedButtonWrapper::_secDisabledSprite)
        .Add("SecNormalAnimation", &AdvancedButtonWrapper::_secNormalAnimation)
        .Add("SecDisabledAnimation", &AdvancedButtonWrapper::_secDisabledAnimation);
}

void AdvancedButtonWrapper::Construct(IAudio& audio, UiEventsModel& events) {
    Button().IsFocusableWhenDisabled = true;
    OnClick()
        .Subscribe([this, &audio, &events] {
            // Reported even if click sounds are off. True marks a click on a usable button, false
            // below a refused one.
            events.Events.Next(&ClickEvent::Cached(true));
            if (_playClickSounds) audio.PlayUiOneShot(AudioUiEventEnum::ButtonClick, _clickSoundOverride);
        })
        .AddTo(UntilDestroyed);
    OnInactiveClick()
        .Subscribe([this, &audio, &events] {
            events.Events.Next(&ClickEvent::Cached(false));
            if (_playClickSounds)
                audio.PlayUiOneShot(AudioUiEventEnum::InactiveClick, _inactiveClickSoundOverride);
        })
        .AddTo(UntilDestroyed);
}

Engine::Button& AdvancedButtonWrapper::Button() const {
    // Looked up on first use and then kept, so the accessors work before Construct has run.
    if (!_button) _button = &Object().Need<Engine::Button>();
    return *_button;
}

void AdvancedButtonWrapper::SetInteractable(bool isInteractable) {
    Button().SetInteractable(isInteractable);
    // An inactive component can skip this, as OnEnabled applies the current state later.
    if (IsActive()) ShowSecondaryTransition();
}

void AdvancedButtonWrapper::OnEnabled() { ShowSecondaryTransition(); }

void AdvancedButtonWrapper::ShowSecondaryTransition() {
    // With equal kinds, both transitions would write the same property.
    if (_secondaryTransition == Button().Transition) return;
    // Falls back to a graphic on this object. With neither, tint and sprite swap do nothing.
    UiGraphic* graphic = Button().Graphic ? Button().Graphic.Get() : Object().Get<UiGraphic>();
    bool isInteractable = Interactable();
    switch (_secondaryTransition) {
        case SelectableTransition::None:
            return;
        case SelectableTransition::ColorTint:
            if (graphic) graphic->Color = isInteractable ? _secNormalColor : _secDisabledColor;
            return;
        case SelectableTransition::SpriteSwap:
            // The cast needs this check, as the graphic may be of another type. Null clears the
            // override while the button is usable.
            if (graphic && graphic->Type().Is(TypeOf<UiImage>()))
                static_cast<UiImage&>(*graphic).SpriteOverride =
                    isInteractable ? nullptr : _secDisabledSprite;
            return;
        case SelectableTransition::Animation:
            if (auto* animator = Object().Get<Animator>())
                animator->SetTrigger(
                    AnimatorKey(isInteractable ? _secNormalAnimation : _secDisabledAnimation));
            return;
    }
}

}  // namespace Quarro
