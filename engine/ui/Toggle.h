#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/Selectable.h"

namespace Engine {

// A switch that is on or off. At most one of the toggles with the same `Group` is on.
class Toggle : public ComponentOf<Toggle, Selectable> {
public:
    static void Describe(Description<Toggle>& fields);

    // Shown while the toggle is on. While the knob slides, only the part up to the knob is shown.
    Ref<SceneObject> Mark;
    // Slides from the left end of its parent to the right end when the toggle is switched on.
    Ref<UiRect> Knob;
    // Any object that has all toggles of the group below it. Null if the toggle is independent.
    Ref<SceneObject> Group;

    const Property<bool>& IsOn() const { return _isOn; }
    void Set(bool isOn);

    void OnUsed() override;
    void OnEnabled() override;
    void OnFrame() override;

private:
    void ShowKnob(float position);

    Property<bool> _isOn;
    float _knobPosition = 0;
};

}  // namespace Engine
