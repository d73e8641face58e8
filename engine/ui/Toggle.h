#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/Selectable.h"

namespace Engine {

// A switch that is on or off. Of several with the same `Group`, one is on at a time.
class Toggle : public ComponentOf<Toggle, Selectable> {
public:
    static void Describe(Description<Toggle>& fields);

    // Shown while it is on; beside a knob, as far as that has come.
    Ref<SceneObject> Mark;
    // Slides from the left end of its way to the right one when it goes on. It lies in an object that spans
    // the way.
    Ref<UiRect> Knob;
    // The object above the toggles that exclude each other.
    Ref<SceneObject> Group;

    const Property<bool>& IsOn() const { return _isOn; }
    void Set(bool isOn);

    void OnUsed() override;
    void OnEnabled() override;
    void OnFrame() override;

private:
    void ShowKnob(float place);

    Property<bool> _isOn;
    float _knobPlace = 0;
};

}  // namespace Engine
