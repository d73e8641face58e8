/*
 * Does the setup that parameter editors share: labels the editor, activates its object, then lets
 * the subclass connect its controls.
 */
#include "game/editors/parameters/BasicParameterEditor.h"

#include "engine/scene/RegisterComponent.h"
#include "game/editors/EditorNames.h"
#include "game/services/localization/FontLocalization.h"

namespace Quarro {

REGISTER_COMPONENT(BasicParameterEditor);

void BasicParameterEditor::Describe(Description<BasicParameterEditor>& fields) {
    fields.Add("Label", &BasicParameterEditor::_label);
}

void BasicParameterEditor::Configure(ObjectParameter& parameter) {
    // The label is optional, unlike the controls that subclasses require.
    if (_label) _label->SetText(ReadableName(parameter.Name));
    Object().SetActive(true);
    ConfigureInternal(parameter);
}

}  // namespace Quarro
