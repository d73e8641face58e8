#include "game/editors/overlays/OverlayEditorsWindow.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/editors/objects/ObjectEditorModel.h"

namespace Quarro {

REGISTER_COMPONENT(OverlayEditorsWindow);

void OverlayEditorsWindow::Describe(Description<OverlayEditorsWindow>& fields) {
    fields.Include<UiCanvas>().Require("EditorTemplates", &OverlayEditorsWindow::_editorTemplates);
}

void OverlayEditorsWindow::Construct(Container& container, ObjectEditorModel& editor, CamerasModel& cameras) {
    _container = &container;
    _editor = &editor;
    _cameras = &cameras;
    for (const auto& entry : _editorTemplates) entry.Template->Object().SetActive(false);
    const ObservableList<ObjectRef>& others = editor.OtherObjects();
    // Nothing in the window can be measured before it is awake; a level may stand already.
    (EveryFrame() | First())
        .Subscribe([this, &others] {
            _isAwake = true;
            for (const ObjectRef& object : others) SpawnEditorsForObject(object);
            SpawnEditorsForObject(_editor->CurrentObject.Value());
        })
        .AddTo(UntilDestroyed);
    others.Added()
        .Subscribe([this](const ListItem<ObjectRef>& added) { SpawnEditorsForObject(added.Value); })
        .AddTo(UntilDestroyed);
    others.Removed()
        .Subscribe([this](const ListItem<ObjectRef>& removed) { RemoveEditorsForObject(removed.Value); })
        .AddTo(UntilDestroyed);
    others.Reset().Subscribe([this] { ClearEditors(); }).AddTo(UntilDestroyed);
    (editor.CurrentObject | PairWithPrevious())
        .Subscribe([this](const Pair<ObjectRef>& change) {
            RemoveEditorsForObject(change.Previous);
            SpawnEditorsForObject(change.Current);
        })
        .AddTo(UntilDestroyed);
}

void OverlayEditorsWindow::SpawnEditorsForObject(const ObjectRef& target) {
    if (!_isAwake || !target || _editorsByObjects.contains(target.Id())) return;
    std::vector<Ref<SceneObject>>& editors = _editorsByObjects[target.Id()];
    Stream<bool> isSelected = CombineLatest(_editor->CurrentObject, _editor->EditMode) |
                              Select([target](const ObjectRef& current, EditModeEnum mode) {
                                  return current == target && mode == EditModeEnum::Editors;
                              });
    for (const std::unique_ptr<ObjectParameter>& parameter : target->Parameters.All()) {
        const OverlayParameterEditor* pattern = FindEditor(_editorTemplates, *parameter);
        if (!pattern) continue;
        SceneObject& copy = Instantiate(pattern->Object(), *pattern->Object().Parent(), *_container);
        // It wakes up before it gets to work.
        copy.SetActive(true);
        copy.Need<OverlayParameterEditor>().Configure(*parameter, *target, *_cameras, isSelected);
        editors.push_back(copy);
    }
}

void OverlayEditorsWindow::RemoveEditorsForObject(const ObjectRef& target) {
    auto found = _editorsByObjects.find(target.Id());
    if (found == _editorsByObjects.end()) return;
    // Now: what they watch may end with this frame.
    for (const Ref<SceneObject>& editor : found->second) {
        if (editor) editor->DestroyNow();
    }
    _editorsByObjects.erase(found);
}

void OverlayEditorsWindow::ClearEditors() {
    for (const auto& [id, editors] : std::exchange(_editorsByObjects, {})) {
        for (const Ref<SceneObject>& editor : editors) {
            if (editor) editor->DestroyNow();
        }
    }
}

}  // namespace Quarro
