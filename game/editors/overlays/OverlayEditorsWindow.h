#pragma once

#include "game/editors/overlays/OverlayParameterEditor.h"
#include "game/editors/parameters/ParameterEditors.h"
#include "game/ui/windows/UiCanvas.h"

#include <unordered_map>

namespace Quarro {

class ObjectEditorModel;

// Shows the areas, paths and colours of all objects on the level itself. Those of the object being edited can
// be changed there in `EditModeEnum::Editors`.
class OverlayEditorsWindow : public ComponentOf<OverlayEditorsWindow, UiCanvas> {
public:
    static void Describe(Description<OverlayEditorsWindow>& fields);
    void Construct(ObjectEditorModel& model);
    // Creates the editors here, because nothing has a position on the canvas any earlier.
    void OnStarted() override;

private:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    void SpawnEditorsForObject(const ObjectRef& target);
    void SpawnEditor(ObjectParameter& parameter, const ObjectRef& target);
    void RemoveEditorsForObject(std::uint64_t id);
    void ClearEditors();

    std::vector<EditorEntry<OverlayParameterEditor>> _editorTemplates;

    ObjectEditorModel* _model = nullptr;
    ObjectRef _edited;
    // The editors of each object, keyed by `Ref::Id`.
    std::unordered_map<std::uint64_t, std::vector<Ref<SceneObject>>> _editorsByObjects;
};

}  // namespace Quarro
