#include "game/economy/toys/CollectionAssemblySlot.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Sequence.h"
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
    CombineLatest(_state, _isSelected)
        .Subscribe([this](StateEnum state, bool isSelected) {
            _canReveal.Set(isSelected && state == StateEnum::NotRevealed);
            // Below it may lie another that waits.
            _image->CatchesPointer = _canReveal.Value();
            ShowIcon();
        })
        .AddTo(UntilDestroyed);
    _reveal.Subscribe([this] { RequestReveal.Next(); }).AddTo(UntilDestroyed);
    BindTo(_reveal, *_button).AddTo(UntilDestroyed);
}

void CollectionAssemblySlot::SetSelected(bool isSelected) { _isSelected.Set(isSelected); }

void CollectionAssemblySlot::Show(StateEnum state) {
    constexpr double UncoverSeconds = 0.5, JumpSeconds = 0.2, DecorSeconds = 0.2;
    constexpr float JumpScale = 1.2f;
    bool isFirst = !std::exchange(_isShown, true);
    if (!isFirst && state == _state.Value()) return;
    _state.Set(state);
    _moving.Clear();
    if (state == StateEnum::Assembled) {
        JumpToAssembled(isFirst);
    } else {
        JumpToDisassembled();
    }
    bool isWhole = state == StateEnum::Assembled;
    for (const Ref<CollectionAssemblySlotDecor>& decor : _decor)
        decor->SetVisible(isWhole, isWhole && !isFirst ? DecorSeconds : 0);
    bool isUncovered = state >= StateEnum::Revealed;
    if (isFirst || !isUncovered) {
        _uncovering.Kill();
        _mask->Color.A = isUncovered ? 0 : 1;
    } else if (state == StateEnum::Revealed) {
        _uncovering = FadeTo(*_mask, 0, UncoverSeconds);
        Sequence jump;
        jump.Append(ScaleTo(Object(), JumpScale, JumpSeconds)).Append(ScaleTo(Object(), 1, JumpSeconds));
        std::move(jump).AddTo(_moving);
    }
}

void CollectionAssemblySlot::JumpToDisassembled() {
    Place().SetAnchoredPosition(_disassembled.Position);
    Object().SetLocalRotation(_disassembled.Rotation);
    // They stand upright.
    for (const Ref<SceneObject>& icon : {_emptyIcon, _waitingIcon})
        icon->SetLocalRotation(-_disassembled.Rotation);
}

void CollectionAssemblySlot::JumpToAssembled(bool isImmediate) {
    constexpr double Seconds = 0.5;
    if (isImmediate) {
        Place().SetAnchoredPosition(_assembled.Position);
        Object().SetLocalRotation(_assembled.Rotation);
        return;
    }
    MoveTo(Place(), _assembled.Position, Seconds).AddTo(_moving);
    RotateTo(Object(), _assembled.Rotation, Seconds).AddTo(_moving);
}

void CollectionAssemblySlot::ShowIcon() {
    constexpr double AppearSeconds = 0.3, BreathSeconds = 0.8;
    constexpr float Breath = 1.15f;
    bool isSelected = _isSelected.Value();
    _emptyIcon->SetActive(isSelected && _state.Value() == StateEnum::NotCollected);
    _waitingIcon->SetActive(isSelected && _state.Value() == StateEnum::NotRevealed);
    _breathing.Kill();
    if (!_waitingIcon->IsActiveSelf()) return;
    _waitingIcon->SetLocalScale({1, 1});
    _breathing = ScaleTo(*_waitingIcon, Breath, BreathSeconds)
                     .Eased(Ease::InOutSine)
                     .Delayed(AppearSeconds)
                     .Endless(LoopKind::Yoyo);
}

void CollectionAssemblySlot::Shine() {
    constexpr double Seconds = 0.12;
    constexpr float Brightness = 0.4f;
    Color dark = _mask->Color;
    _mask->Color = {1, 1, 1, 0};
    Sequence flash;
    flash.Append(FadeTo(*_mask, Brightness, Seconds).Eased(Ease::OutExpo))
        .Append(FadeTo(*_mask, 0, Seconds).Eased(Ease::OutExpo));
    _uncovering = std::move(flash).OnEnd([this, dark] { _mask->Color = {dark.R, dark.G, dark.B, 0}; });
}

}  // namespace Quarro
