#include "engine/ui/Slider.h"

#include "engine/data/PropertyKind.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Engine {

REGISTER_COMPONENT(Slider);

void Slider::Describe(Description<Slider>& fields) {
    fields.Include<Selectable>()
        .Add("Min", &Slider::_min)
        .Add("Max", &Slider::_max)
        .Add("IsWhole", &Slider::_isWhole)
        .Add("Filled", &Slider::Filled)
        .Add("Handle", &Slider::Handle)
        .Add("Value", &Slider::_value);
}

void Slider::OnEnabled() { Set(_value.Value()); }

void Slider::Set(float value) {
    value = std::clamp(value, std::min(_min, _max), std::max(_min, _max));
    _value.Set(_isWhole ? std::round(value) : value);
    Show();
}

void Slider::SetRange(float min, float max, bool isWhole) {
    _min = min;
    _max = max;
    _isWhole = isWhole;
    Set(_value.Value());
}

void Slider::OnPressed(const PointerEvent& event) {
    Selectable::OnPressed(event);
    // The handle doesn't jump yet: the finger may be about to scroll the list around it.
    UiRect* handle = Handle.Get();
    _grip = handle && handle->Contains(event.Position) ? handle->Center().X - event.Position.X : 0;
}

void Slider::OnDragBegan(const PointerEvent& event) { MoveTo(event.Position.X + _grip); }
void Slider::OnDragged(const PointerEvent& event) { MoveTo(event.Position.X + _grip); }
void Slider::OnClicked(const PointerEvent& event) { MoveTo(event.Position.X + _grip); }

void Slider::MoveTo(float x) {
    UiRect* moving = Handle ? Handle.Get() : Filled.Get();
    UiRect* track = moving && moving->Object().Parent() ? UiRect::Of(*moving->Object().Parent()) : nullptr;
    if (!track || !CanBeUsed()) return;
    Rect place = track->BoundsOnCanvas();
    Set(_min + (_max - _min) * std::clamp((x - place.X) / std::max(1.0f, place.Width), 0.0f, 1.0f));
}

bool Slider::OnStep(Vector2 step) {
    if (step.X == 0) return false;
    Set(_value.Value() + step.X * (_isWhole ? 1 : (_max - _min) / 10));
    return true;
}

void Slider::Show() {
    float fraction = _max != _min ? (_value.Value() - _min) / (_max - _min) : 0;
    if (UiRect* filled = Filled.Get())
        filled->SetAnchors({0, filled->AnchorMin().Y}, {fraction, filled->AnchorMax().Y});
    if (UiRect* handle = Handle.Get())
        handle->SetAnchors({fraction, handle->AnchorMin().Y}, {fraction, handle->AnchorMax().Y});
}

}  // namespace Engine
