#pragma once

#include "game/editors/overlays/OverlayParameterEditor.h"
#include "game/editors/parameters/ParameterEditors.h"
#include "game/ui/windows/UiCanvas.h"

#include <unordered_map>

namespace Quarro {

class ObjectEditorModel;

// Draws the areas, paths, points and colours of all objects over the level or map. In
// `EditModeEnum::Editors`, the object being edited has handles to change its areas, paths and points.
class OverlayEditorsWindow : public ComponentOf<OverlayEditorsWindow, UiCanvas> {
public:
    static void Describe(Description<OverlayEditorsWindow>& fields);
    void Construct(ObjectEditorModel& model);
    // Creates the editors. This can't be done in `Construct`: nothing has a position on the canvas yet.
    void OnStarted() override;

private:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    void SpawnEditorsForObject(const ObjectRef& target);
    void SpawnEditor(ObjectParameter& parameter, const ObjectRef& target);
    void RemoveEditorsForObject(std::uint64_t id);
    void ClearEditors();

    std::vector<EditorEntry<OverlayParameterEditor>> _editorTemplates;

    ObjectEditorModel* _model = nullptr;
    ObjectRef _editedObject;
    // The editors of each object, keyed by `Ref::Id`.
    std::unordered_map<std::uint64_t, std::vector<Ref<SceneObject>>> _editorsByObjects;
};

}  // namespace Quarro
