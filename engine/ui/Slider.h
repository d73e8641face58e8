#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/Selectable.h"

namespace Engine {

// Chooses a number between two others, by dragging its handle or by steps.
class Slider : public ComponentOf<Slider, Selectable> {
public:
    static void Describe(Description<Slider>& fields);

    Slider() { Takes |= TakesDrag; }

    float Min = 0;
    float Max = 1;
    bool IsWhole = false;
    // The part that is filled up to the value, and the handle on it. Both lie in objects that span the way.
    Ref<UiRect> Filled;
    Ref<UiRect> Handle;

    const Property<float>& Value() const { return _value; }
    void Set(float value);

    void OnPressed(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    bool OnStep(Vector2 step) override;
    void OnEnabled() override;

private:
    void MoveTo(Vector2 canvasPoint);
    void Show();

    Property<float> _value;
};

}  // namespace Engine
