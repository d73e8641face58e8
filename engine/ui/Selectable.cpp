#include "engine/ui/Selectable.h"

#include "engine/animation/Animator.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

constexpr float KeyPressSeconds = 0.1f;

bool IsClose(const Color& a, const Color& b) {
    auto isNear = [](float x, float y) { return std::abs(x - y) < 0.004f; };
    return isNear(a.R, b.R) && isNear(a.G, b.G) && isNear(a.B, b.B) && isNear(a.A, b.A);
}

}  // namespace

void Selectable::Describe(Description<Selectable>& fields) {
    fields.Add("Transition", &Selectable::Transition)
        .Add("Tints", &Selectable::Tints)
        .Add("Sprites", &Selectable::Sprites)
        .Add("Triggers", &Selectable::Triggers)
        .Add("FadeSeconds", &Selectable::FadeSeconds)
        .Add("PressedScale", &Selectable::PressedScale)
        .Add("Graphic", &Selectable::Graphic)
        .Add("AlsoTinted", &Selectable::AlsoTinted)
        .Add("FocusMark", &Selectable::FocusMark)
        .Add("IsInNavigation", &Selectable::IsInNavigation)
        .Add("IsReachedOnlySideways", &Selectable::IsReachedOnlySideways)
        .Add("IsFocusableWhenDisabled", &Selectable::IsFocusableWhenDisabled)
        .Add("Interactable", &Selectable::_isInteractable)
        // Described only so that copies take it over: a copy of a pressed control must also grow back to full
        // size.
        .Add("ScaleNow", &Selectable::_scale);
}

bool Selectable::IsActiveAndAllowed() const {
    if (!IsActive()) return false;
    for (const SceneObject* object = &Object(); object; object = object->Parent()) {
        auto* group = object->Get<CanvasGroup>();
        if (group && group->IsActive() && !group->Interactable) return false;
    }
    return true;
}

void Selectable::Use() {
    if (!_isInteractable) return Refused.Next();
    ShowPressed(KeyPressSeconds);
    OnUsed();
}

void Selectable::ShowPressed(float seconds) { _pressedSecondsLeft = seconds; }

void Selectable::OnEnabled() {
    if (!Graphic) Graphic = Object().Get<UiGraphic>();
    UpdateState();
    if (Transition == SelectableTransition::ColorTint) ShowTint(1);
    ShowSprite();
    if (FocusMark) FocusMark->SetActive(_isSelected);
}

void Selectable::OnDisabled() {
    _triggeredState.reset();
    _isHovered = _isPressed = false;
    _isPointedAt.Set(false);
    _pressedSecondsLeft = 0;
    UpdateState();
    ShowScale(1);
}

void Selectable::SetSelected(bool isSelected) {
    _isSelected = isSelected;
    if (FocusMark) FocusMark->SetActive(isSelected);
}

void Selectable::OnPointerEntered(const PointerEvent&) { _isHovered = true; }
void Selectable::OnPointerExited(const PointerEvent&) {
    _isHovered = false;
    _isPointedAt.Set(false);
}
void Selectable::OnPressed(const PointerEvent&) {
    _isPressed = true;
    _isPointedAt.Set(true);
}
void Selectable::OnReleased(const PointerEvent&) { _isPressed = false; }
void Selectable::OnClicked(const PointerEvent&) {
    if (CanBeUsed()) return OnUsed();
    if (!_isInteractable && IsActiveAndAllowed()) Refused.Next();
}

void Selectable::UpdateState() {
    using enum SelectableState;
    // While the finger has slid off the element, it doesn't look pressed. The press itself continues, as the
    // finger may come back.
    bool isPressed = (_isPressed && _isHovered) || _pressedSecondsLeft > 0;
    _state.Set(!CanBeUsed()  ? Disabled
               : isPressed   ? Pressed
               : _isSelected ? Selected
               : _isHovered  ? Highlighted
                             : Normal);
}

void Selectable::OnFrame() {
    float seconds = Clocks::Current().Delta(TimeKind::Real);
    // Needed in every frame, as the canvas groups above don't report changes.
    UpdateState();
    _pressedSecondsLeft = std::max(0.0f, _pressedSecondsLeft - seconds);
    float fraction = FadeSeconds > 0 ? 1 - std::exp(-seconds / FadeSeconds) : 1;
    if (Transition == SelectableTransition::ColorTint) ShowTint(fraction);
    ShowSprite();
    ShowTrigger();
    ShowScale(fraction);
}

void Selectable::ShowTrigger() {
    if (Transition != SelectableTransition::Animation || _triggeredState == _state.Value()) return;
    _triggeredState = _state.Value();
    auto* animator = Object().Get<Animator>();
    if (!animator) return;
    // Reset older triggers that no transition has used yet, or they would take effect late.
    for (const std::string& trigger : Triggers) animator->ResetTrigger(AnimatorKey(trigger));
    animator->SetTrigger(AnimatorKey(Triggers[static_cast<std::size_t>(*_triggeredState)]));
}

void Selectable::ShowSprite() {
    bool hasSprites =
        Transition == SelectableTransition::ColorTint || Transition == SelectableTransition::SpriteSwap;
    if (!hasSprites || !Graphic || !Graphic->Type().Is(TypeOf<UiImage>())) return;
    const std::shared_ptr<Sprite>& sprite = Sprites[static_cast<std::size_t>(_state.Value())];
    auto& image = static_cast<UiImage&>(*Graphic);
    if (image.SpriteOverride != sprite) image.SpriteOverride = sprite;
}

void Selectable::ShowTint(float fraction) {
    const Color& tint = Tints[static_cast<std::size_t>(_state.Value())];
    if (_tint == tint && fraction < 1) return;
    _tint = fraction < 1 && !IsClose(_tint, tint) ? Lerp(_tint, tint, fraction) : tint;
    if (Graphic) Graphic->Tint = _tint;
    for (const Ref<UiGraphic>& graphic : AlsoTinted) {
        if (graphic) graphic->Tint = _tint;
    }
}

void Selectable::ShowScale(float fraction) {
    using enum SelectableTransition;
    bool looksPressed = _state.Value() == SelectableState::Pressed && Transition != None &&
                        Transition != Animation && IsActive();
    float scale = looksPressed ? PressedScale : 1;
    if (_scale == scale || _scale == 0) return;
    float next =
        fraction < 1 && std::abs(scale - _scale) > 0.002f ? _scale + (scale - _scale) * fraction : scale;
    Object().SetLocalScale(Object().LocalScale() * (next / _scale));
    _scale = next;
}

}  // namespace Engine
