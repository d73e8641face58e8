#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/Selectable.h"

namespace Engine {

// A switch that is on or off. Of several with the same `Group`, one is on at a time.
class Toggle : public ComponentOf<Toggle, Selectable> {
public:
    static void Describe(Description<Toggle>& fields);

    // Shown while it is on.
    Ref<SceneObject> Mark;
    // The object above the toggles that exclude each other.
    Ref<SceneObject> Group;

    const Property<bool>& IsOn() const { return _isOn; }
    void Set(bool isOn);

    void OnUsed() override;
    void OnEnabled() override;

private:
    Property<bool> _isOn;
};

}  // namespace Engine
