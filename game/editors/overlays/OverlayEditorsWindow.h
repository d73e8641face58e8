#pragma once

#include "game/editors/overlays/OverlayParameterEditor.h"
#include "game/editors/parameters/ParameterEditors.h"
#include "game/ui/windows/UiCanvas.h"

#include <unordered_map>

namespace Quarro {

class ObjectEditorModel;

// Shows the areas, ways and colours of all placed objects on the level itself. Those of the object in hand
// can be changed there.
class OverlayEditorsWindow : public ComponentOf<OverlayEditorsWindow, UiCanvas> {
public:
    static void Describe(Description<OverlayEditorsWindow>& fields);
    void Construct(Container& container, ObjectEditorModel& editor, CamerasModel& cameras);

private:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    void SpawnEditorsForObject(const ObjectRef& target);
    void RemoveEditorsForObject(const ObjectRef& target);
    void ClearEditors();

    std::vector<EditorEntry<OverlayParameterEditor>> _editorTemplates;

    Container* _container = nullptr;
    ObjectEditorModel* _editor = nullptr;
    CamerasModel* _cameras = nullptr;
    // By the object's number.
    std::unordered_map<std::uint64_t, std::vector<Ref<SceneObject>>> _editorsByObjects;
    bool _isAwake = false;
};

}  // namespace Quarro
