/*
 * Shows an editor for each parameter that has a matching template, and owns these editors until it
 * closes. `Construct` hides the templates and the panel itself. `Open` closes first, so editors of
 * the previous object don't remain, and then copies a template per parameter in the given order.
 * `Close` destroys what was collected in `_spawnedEditors`.
 */
#include "game/editors/parameters/ObjectParametersPanel.h"

#include "engine/base/Log.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ObjectParametersPanel);

void ObjectParametersPanel::Describe(Description<ObjectParametersPanel>& fields) {
    fields.Require("EditorTemplates", &ObjectParametersPanel::_editorTemplates)
        .Method<&ObjectParametersPanel::Close>("Close");
}

void ObjectParametersPanel::Construct() {
    for (const auto& entry : _editorTemplates) entry.Template->Object().SetActive(false);
    Close();
}

bool ObjectParametersPanel::CanVisualize(const Parameters& parameters) const {
    return std::ranges::any_of(parameters, [this](const auto& parameter) {
        return FindEditorTemplate(_editorTemplates, *parameter);
    });
}

void ObjectParametersPanel::Open(const Parameters& parameters) {
    Close();
    for (const std::unique_ptr<ObjectParameter>& parameter : parameters) {
        if (parameter->Constraints) {
            SpawnEditor(*parameter);
        } else {
            Log::Error("Can't create editor for empty constraints: " + parameter->Name);
        }
    }
    Object().SetActive(true);
}

void ObjectParametersPanel::SpawnEditor(ObjectParameter& parameter) {
    const BasicParameterEditor* pattern = FindEditorTemplate(_editorTemplates, parameter);
    // Not an error: the panel may simply have no template for this type of editor.
    if (!pattern) return;
    SceneObject& copy = Instantiate(pattern->Object());
    copy.SetActive(true);
    copy.Need<BasicParameterEditor>().Configure(parameter);
    _spawnedEditors.push_back(copy);
}

void ObjectParametersPanel::Close() {
    // Destroy the editors at once: the parameters that they change might not exist after this frame.
    for (const Ref<SceneObject>& editor : std::exchange(_spawnedEditors, {})) {
        // The exchange has already emptied the list, so closing again finds nothing to destroy.
        if (editor) editor->DestroyNow();
    }
    Object().SetActive(false);
}

}  // namespace Quarro
