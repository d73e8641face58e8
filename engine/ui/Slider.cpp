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
        .Add("UsesWholeNumbers", &Slider::_usesWholeNumbers)
        .Add("FilledPart", &Slider::FilledPart)
        .Add("Handle", &Slider::Handle)
        .Add("Value", &Slider::_value);
}

void Slider::OnEnabled() { Set(_value.Value()); }

void Slider::Set(float value) {
    value = std::clamp(value, std::min(_min, _max), std::max(_min, _max));
    _value.Set(_usesWholeNumbers ? std::round(value) : value);
    Show();
}

void Slider::SetRange(float min, float max, bool usesWholeNumbers) {
    _min = min;
    _max = max;
    _usesWholeNumbers = usesWholeNumbers;
    Set(_value.Value());
}

void Slider::OnPressed(const PointerEvent& event) {
    Selectable::OnPressed(event);
    // The handle doesn't jump yet: the finger may be about to scroll the list around it.
    UiRect* handle = Handle.Get();
    _grabOffset = handle && handle->Contains(event.Position) ? handle->Center().X - event.Position.X : 0;
}

void Slider::OnDragBegan(const PointerEvent& event) { MoveTo(event.Position.X + _grabOffset); }
void Slider::OnDragged(const PointerEvent& event) { MoveTo(event.Position.X + _grabOffset); }
void Slider::OnClicked(const PointerEvent& event) { MoveTo(event.Position.X + _grabOffset); }

void Slider::MoveTo(float x) {
    UiRect* movingPart = Handle ? Handle.Get() : FilledPart.Get();
    UiRect* track =
        movingPart && movingPart->Object().Parent() ? UiRect::Of(*movingPart->Object().Parent()) : nullptr;
    if (!track || !CanBeUsed()) return;
    Rect trackBounds = track->BoundsOnCanvas();
    Set(_min +
        (_max - _min) * std::clamp((x - trackBounds.X) / std::max(1.0f, trackBounds.Width), 0.0f, 1.0f));
}

bool Slider::OnStep(Vector2 step) {
    if (step.X == 0) return false;
    Set(_value.Value() + step.X * (_usesWholeNumbers ? 1 : (_max - _min) / 10));
    return true;
}

void Slider::Show() {
    float fraction = _max != _min ? (_value.Value() - _min) / (_max - _min) : 0;
    if (UiRect* filledPart = FilledPart.Get())
        filledPart->SetAnchors({0, filledPart->AnchorMin().Y}, {fraction, filledPart->AnchorMax().Y});
    if (UiRect* handle = Handle.Get())
        handle->SetAnchors({fraction, handle->AnchorMin().Y}, {fraction, handle->AnchorMax().Y});
}

}  // namespace Engine
