/*
 * Links a toggle and a boolean parameter in both directions.
 */
#include "game/editors/parameters/ToggleParameterEditor.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Toggle.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/parameters/ParameterEditors.h"

namespace Quarro {

REGISTER_COMPONENT(ToggleParameterEditor);

void ToggleParameterEditor::Describe(Description<ToggleParameterEditor>& fields) {
    fields.Include<BasicParameterEditor>().Require("Toggle", &ToggleParameterEditor::_toggle);
}

void ToggleParameterEditor::ConfigureInternal(ObjectParameter& parameter) {
    auto* flag = CastParameter<BoolObjectParameter>(parameter, TypeName<ToggleParameterEditor>());
    if (!flag) return;
    // The parameter must be connected first: subscribing reports its value at once, so the toggle
    // takes it over. In the opposite order, the toggle's initial state would overwrite the
    // parameter.
    flag->BoolValue.Subscribe([this](bool isOn) { _toggle->Set(isOn); }).AddTo(UntilDestroyed);
    _toggle->IsOn().Subscribe([flag](bool isOn) { flag->BoolValue.Set(isOn); }).AddTo(UntilDestroyed);
}

}  // namespace Quarro
