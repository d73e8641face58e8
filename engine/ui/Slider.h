#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/Selectable.h"

namespace Engine {

// Lets players choose a number within a range: they drag the handle, tap beside it, or use keys or a gamepad.
class Slider : public ComponentOf<Slider, Selectable> {
public:
    static void Describe(Description<Slider>& fields);

    Slider() { AcceptedInput |= TakesDragX; }

    // The part that is filled up to the value, and the handle on it. Their parents span the whole track.
    Ref<UiRect> FilledPart;
    Ref<UiRect> Handle;

    const Property<float>& Value() const { return _value; }
    void Set(float value);
    // With `usesWholeNumbers`, the value moves in steps of 1.
    void SetRange(float min, float max, bool usesWholeNumbers);

    void OnPressed(const PointerEvent& event) override;
    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    void OnClicked(const PointerEvent& event) override;
    bool OnStep(Vector2 step) override;
    void OnEnabled() override;

private:
    void MoveTo(float x);
    void Show();

    float _min = 0;
    float _max = 1;
    bool _usesWholeNumbers = false;
    Property<float> _value;
    // The handle's centre relative to the finger that holds it, in canvas units.
    float _grabOffset = 0;
};

}  // namespace Engine
