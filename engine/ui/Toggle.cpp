#include "engine/ui/Toggle.h"

#include "engine/data/PropertyKind.h"
#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(Toggle);

void Toggle::Describe(Description<Toggle>& fields) {
    fields.Include<Selectable>()
        .Add("Mark", &Toggle::Mark)
        .Add("Group", &Toggle::Group)
        .Add("IsOn", &Toggle::_isOn);
}

void Toggle::OnEnabled() {
    Selectable::OnEnabled();
    if (Mark) Mark->SetActive(_isOn.Value());
}

void Toggle::OnUsed() {
    // The one that is on in a group goes off only by another.
    if (!Group || !_isOn.Value()) Set(!_isOn.Value());
}

void Toggle::Set(bool isOn) {
    if (isOn && Group) {
        Group->ForEach<Toggle>(true, [this](Toggle& other) {
            if (&other != this && other.Group == Group) other.Set(false);
        });
    }
    _isOn.Set(isOn);
    if (Mark) Mark->SetActive(isOn);
}

}  // namespace Engine
