/*
 * Keeps a set of overlay editors for the model's objects and updates it as objects come, go or
 * become the edited one. `OnStarted` handles the objects that already exist, then subscribes to
 * later changes. Each object's editors are recorded in `_editorsByObjects`, which both spawning
 * and removal rely on.
 */
#include "game/editors/overlays/OverlayEditorsWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "game/editors/objects/ObjectEditorModel.h"

namespace Quarro {

REGISTER_COMPONENT(OverlayEditorsWindow);

void OverlayEditorsWindow::Describe(Description<OverlayEditorsWindow>& fields) {
    fields.Include<UiCanvas>().Require("EditorTemplates", &OverlayEditorsWindow::_editorTemplates);
}

void OverlayEditorsWindow::Construct(ObjectEditorModel& model) {
    _model = &model;
    for (const auto& entry : _editorTemplates) entry.Template->Object().SetActive(false);
}

void OverlayEditorsWindow::OnStarted() {
    const ObservableList<ObjectRef>& others = _model->OtherObjects();
    for (const ObjectRef& object : others) SpawnEditorsForObject(object);
    others.Added()
        .Subscribe([this](const ListItem<ObjectRef>& added) { SpawnEditorsForObject(added.Value); })
        .AddTo(UntilDestroyed);
    others.Removed()
        .Subscribe([this](const ListItem<ObjectRef>& removed) { RemoveEditorsForObject(removed.Value.Id()); })
        .AddTo(UntilDestroyed);
    others.Cleared().Subscribe([this] { ClearEditors(); }).AddTo(UntilDestroyed);
    _model->CurrentObject
        .Subscribe([this](const ObjectRef& object) {
            // Stores the new object and removes the editors of the old one in one step. At first
            // the old one is null, and null objects are never given editors.
            RemoveEditorsForObject(std::exchange(_editedObject, object).Id());
            SpawnEditorsForObject(object);
        })
        .AddTo(UntilDestroyed);
}

void OverlayEditorsWindow::SpawnEditorsForObject(const ObjectRef& target) {
    // `try_emplace` fails if the object already has an entry, so an object reported twice gets
    // only one set of editors.
    if (!target || !_editorsByObjects.try_emplace(target.Id()).second) return;
    for (const auto& parameter : target->Parameters.All()) SpawnEditor(*parameter, target);
}

void OverlayEditorsWindow::SpawnEditor(ObjectParameter& parameter, const ObjectRef& target) {
    const OverlayParameterEditor* pattern = FindEditorTemplate(_editorTemplates, parameter);
    if (!pattern) return;
    SceneObject& copy = Instantiate(pattern->Object());
    // Recorded before `Configure`, so even an editor that ends up deactivated is destroyed with
    // its object.
    _editorsByObjects[target.Id()].push_back(copy);
    // Follows both the edited object and the mode, so leaving `EditModeEnum::Editors` takes the
    // handles away without creating the editors again.
    auto isSelected = CombineLatest(_model->CurrentObject, _model->EditMode) |
                      Select([target](const ObjectRef& editedObject, EditModeEnum mode) {
                          return editedObject == target && mode == EditModeEnum::Editors;
                      });
    // Activate the copy first: `Configure` deactivates it again if the parameter is invalid.
    copy.SetActive(true);
    copy.Need<OverlayParameterEditor>().Configure(parameter, *target, isSelected);
}

void OverlayEditorsWindow::RemoveEditorsForObject(std::uint64_t id) {
    auto found = _editorsByObjects.find(id);
    if (found == _editorsByObjects.end()) return;
    // Destroy the editors at once: the parameters that they show might not exist after this frame.
    for (const Ref<SceneObject>& editor : found->second) {
        if (editor) editor->DestroyNow();
    }
    _editorsByObjects.erase(found);
}

// Each removal erases an entry and invalidates its iterator, so this starts again from the first
// entry until none is left.
void OverlayEditorsWindow::ClearEditors() {
    while (!_editorsByObjects.empty()) RemoveEditorsForObject(_editorsByObjects.begin()->first);
}

}  // namespace Quarro
