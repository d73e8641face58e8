#include "engine/ui/Selectable.h"

#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"

#include <algorithm>

namespace Engine {

void Selectable::Describe(Description<Selectable>& fields) {
    fields.Add("Transition", &Selectable::Transition)
        .Add("Tints", &Selectable::Tints)
        .Add("Sprites", &Selectable::Sprites)
        .Add("FadeSeconds", &Selectable::FadeSeconds)
        .Add("PressedScale", &Selectable::PressedScale)
        .Add("Graphic", &Selectable::Graphic)
        .Add("IsInNavigation", &Selectable::IsInNavigation)
        .Add("Interactable", &Selectable::_isInteractable);
}

void Selectable::SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }

bool Selectable::CanBeUsed() const {
    if (!_isInteractable || !IsActive()) return false;
    for (const SceneObject* object = &Object(); object; object = object->Parent()) {
        auto* group = object->Get<CanvasGroup>();
        if (group && group->IsActive() && !group->Interactable) return false;
    }
    return true;
}

void Selectable::OnEnabled() {
    PointerTarget::OnEnabled();
    if (!Graphic) Graphic = Object().Get<UiGraphic>();
    UpdateState();
    if (Graphic) Graphic->Tint = Tints[static_cast<std::size_t>(_state.Value())];
}

void Selectable::OnDisabled() {
    _isHovered = _isPressed = false;
    UpdateState();
    PointerTarget::OnDisabled();
}

void Selectable::OnPointerEntered(const PointerEvent&) { _isHovered = true; }
void Selectable::OnPointerExited(const PointerEvent&) { _isHovered = false; }
void Selectable::OnPressed(const PointerEvent&) { _isPressed = true; }
void Selectable::OnReleased(const PointerEvent&) { _isPressed = false; }
void Selectable::OnClicked(const PointerEvent&) {
    if (CanBeUsed()) OnUsed();
}

void Selectable::UpdateState() {
    using enum SelectableState;
    _state.Set(!CanBeUsed()  ? Disabled
               : _isPressed  ? Pressed
               : _isSelected ? Selected
               : _isHovered  ? Highlighted
                             : Normal);
}

void Selectable::OnFrame() {
    // Groups above may have changed without a word.
    UpdateState();
    auto state = static_cast<std::size_t>(_state.Value());
    float step = FadeSeconds > 0 ? std::min(1.0f, Clocks::Current().Delta(TimeKind::Real) / FadeSeconds) : 1;
    if (Graphic && Transition == SelectableTransition::ColorTint && Graphic->Tint != Tints[state]) {
        Graphic->Tint = step < 1 ? Lerp(Graphic->Tint, Tints[state], step) : Tints[state];
    }
    if (Transition == SelectableTransition::SpriteSwap && Graphic && Graphic->Type().Is(TypeOf<UiImage>())) {
        static_cast<UiImage&>(*Graphic).SpriteInstead = Sprites[state];
    }
    float scale = _state.Value() == SelectableState::Pressed && Transition != SelectableTransition::None
                      ? PressedScale
                      : 1;
    if (_scale != scale) {
        float next = step < 1 && std::abs(scale - _scale) > 0.002f ? _scale + (scale - _scale) * step : scale;
        Object().SetLocalScale(Object().LocalScale() * (next / _scale));
        _scale = next;
    }
}

}  // namespace Engine
