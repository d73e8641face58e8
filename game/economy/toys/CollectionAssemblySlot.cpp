#include "game/economy/toys/CollectionAssemblySlot.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Sequence.h"
#include "engine/base/Random.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiTweens.h"
#include "game/app/UiBindings.h"
#include "game/economy/toys/CollectionAssemblySlotDecor.h"

namespace Quarro {

REGISTER_COMPONENT(CollectionAssemblySlot);

void CollectionAssemblySlot::Pose::Describe(Description<Pose>& fields) {
    fields.Add("Position", &Pose::Position).Add("Rotation", &Pose::Rotation);
}

void CollectionAssemblySlot::Describe(Description<CollectionAssemblySlot>& fields) {
    fields.Require("ItemId", &CollectionAssemblySlot::_itemId)
        .Require("Image", &CollectionAssemblySlot::_image)
        .Require("Button", &CollectionAssemblySlot::_button)
        .Require("Mask", &CollectionAssemblySlot::_mask)
        .Require("EmptyIcon", &CollectionAssemblySlot::_emptyIcon)
        .Require("WaitingIcon", &CollectionAssemblySlot::_waitingIcon)
        .Add("Decor", &CollectionAssemblySlot::_decor)
        .Add("Assembled", &CollectionAssemblySlot::_assembled)
        .Add("Disassembled", &CollectionAssemblySlot::_disassembled);
}

void CollectionAssemblySlot::OnCreated() {
    CombineLatest(_state, _isToySelected)
        .Subscribe([this](StateEnum state, bool isToySelected) {
            _canReveal.Set(isToySelected && state == StateEnum::NotRevealed);
            // Only a piece that can be uncovered catches taps. Other pieces may lie on top of it, so they let
            // taps through.
            _image->CatchesPointer = _canReveal.Value();
            ShowIcon();
        })
        .AddTo(UntilDestroyed);
    _reveal.Subscribe([this] { RequestReveal.Next(); }).AddTo(UntilDestroyed);
    BindTo(_reveal, *_button).AddTo(UntilDestroyed);
}

void CollectionAssemblySlot::SetToySelected(bool isSelected) { _isToySelected.Set(isSelected); }

void CollectionAssemblySlot::Show(StateEnum state) {
    constexpr double FadeInSeconds = 0.5, UncoverSeconds = 0.5, PulseSeconds = 0.2, DecorSeconds = 0.2;
    constexpr float PulseScale = 1.2f;
    bool isFirstCall = !std::exchange(_hasBeenShown, true);
    if (!isFirstCall && state == _state.Value()) return;
    _state.Set(state);
    _moveTweens.Clear();
    if (isFirstCall) {
        _image->Color.A = 0;
        FadeTo(*_image, 1, FadeInSeconds).Detach();
    }
    if (state == StateEnum::Assembled) {
        JumpToAssembled(isFirstCall);
    } else {
        JumpToDisassembled();
    }
    bool isWhole = state == StateEnum::Assembled;
    for (const Ref<CollectionAssemblySlotDecor>& decor : _decor)
        decor->SetVisible(isWhole, isWhole && !isFirstCall ? DecorSeconds : 0);
    if (isFirstCall || state != StateEnum::Revealed) {
        _maskTween.Kill();
        _mask->Color.A = state >= StateEnum::Revealed ? 0 : 1;
        return;
    }
    _maskTween = FadeTo(*_mask, 0, UncoverSeconds);
    // Don't add the pulse to `_moveTweens`, which the next `Show` clears: the last piece is still pulsing
    // when the toy starts to put itself together.
    Sequence pulse;
    pulse.Append(ScaleTo(Object(), PulseScale, PulseSeconds)).Append(ScaleTo(Object(), 1, PulseSeconds));
    _pulseTween = std::move(pulse);
}

void CollectionAssemblySlot::JumpToDisassembled() {
    Area().SetAnchoredPosition(_disassembled.Position);
    Object().SetLocalRotation(_disassembled.Rotation);
    // Keep the icons upright.
    for (const Ref<SceneObject>& icon : {_emptyIcon, _waitingIcon})
        icon->SetLocalRotation(-_disassembled.Rotation);
}

void CollectionAssemblySlot::JumpToAssembled(bool isImmediate) {
    constexpr double Seconds = 0.5;
    if (isImmediate) {
        Area().SetAnchoredPosition(_assembled.Position);
        Object().SetLocalRotation(_assembled.Rotation);
        return;
    }
    MoveTo(Area(), _assembled.Position, Seconds).AddTo(_moveTweens);
    RotateTo(Object(), _assembled.Rotation, Seconds).AddTo(_moveTweens);
}

void CollectionAssemblySlot::ShowIcon() {
    constexpr double AppearSeconds = 0.3, BreathSeconds = 0.8;
    constexpr float LongestDelaySeconds = 0.2f, BreathScale = 1.15f;
    const bool isToySelected = _isToySelected.Value();
    const bool isMissing = isToySelected && _state.Value() == StateEnum::NotCollected;
    const bool isWaiting = isToySelected && _state.Value() == StateEnum::NotRevealed;
    _emptyIcon->SetActive(isMissing);
    _waitingIcon->SetActive(isWaiting);
    _breathTween.Kill();
    if (!isMissing && !isWaiting) return;
    SceneObject& icon = isMissing ? *_emptyIcon : *_waitingIcon;
    const double delay = Random::Visual().Range(0.0f, LongestDelaySeconds);
    icon.SetLocalScale({0, 0});
    _appearTween = ScaleTo(icon, 1, AppearSeconds).Eased(Ease::OutBack).Delayed(delay);
    if (isMissing) return;
    _breathTween = ScaleTo(icon, BreathScale, BreathSeconds)
                       .Eased(Ease::InOutSine)
                       .Delayed(delay + AppearSeconds)
                       .Endless(LoopKind::Yoyo);
}

void CollectionAssemblySlot::Shine() {
    constexpr double Seconds = 0.12;
    constexpr float Brightness = 0.4f;
    Color maskColor = _mask->Color;
    _mask->Color = {1, 1, 1, 0};
    Sequence flash;
    flash.Append(FadeTo(*_mask, Brightness, Seconds).Eased(Ease::OutExpo))
        .Append(FadeTo(*_mask, 0, Seconds).Eased(Ease::OutExpo));
    _maskTween = std::move(flash).OnEnd([this, maskColor] {
        _mask->Color = {maskColor.R, maskColor.G, maskColor.B, 0};
    });
}

}  // namespace Quarro
