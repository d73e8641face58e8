/*
 * Turns a successful long press into a picked object. A single object in the touched cell is
 * picked at once, while several open the window with one button for each. The buttons and `Close`
 * all execute `_pickObject`, so the window is closed and the result passed on to the editor in one
 * place.
 */
#include "game/editors/picking/PickSceneObjectWindow.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/FocusSystem.h"
#include "game/editors/EditorModel.h"
#include "game/editors/objects/ObjectEditorModel.h"
#include "game/editors/picking/SceneItemSelector.h"
#include "game/editors/picking/WorldLongPressTimer.h"
#include "game/input/SystemInputEnum.h"

namespace Quarro {

REGISTER_COMPONENT(PickSceneObjectWindow);

void PickSceneObjectWindow::Describe(Description<PickSceneObjectWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("ItemTemplate", &PickSceneObjectWindow::_itemTemplate)
        .Method<&PickSceneObjectWindow::Close>("Close");
}

void PickSceneObjectWindow::Construct(EditorModel& editor, ObjectEditorModel& objects,
                                      WorldLongPressTimer& timer) {
    _editor = &editor;
    // The template is only copied, never shown. Its copies are activated in `ShowObjectSelector`.
    _itemTemplate->Object().SetActive(false);
    timer.Success
        .Subscribe([this, &objects](const WorldTouch& touch) {
            ShowObjectSelector(objects.GetObjectsInCell(objects.GetCell(touch.World)));
        })
        .AddTo(UntilDestroyed);
    _pickObject
        .Subscribe([this](const ObjectRef& object) {
            // Only pick the object if the window can close: it can't while it is still opening.
            if (Contract->Close()) _editor->PickObjectForEdit.Execute(object);
        })
        .AddTo(UntilDestroyed);
}

void PickSceneObjectWindow::ShowObjectSelector(const std::vector<ObjectRef>& objects) {
    if (objects.size() == 1) _editor->PickObjectForEdit.Execute(objects.front());
    // Empty cells and single objects end here. If the window can't open, the previous list stays
    // as it is.
    if (objects.size() < 2 || !Contract->Open()) return;
    // Empties `_itemsList` before the new buttons are added, because the `empty()` check below
    // relies on it to find the first one.
    for (const Ref<SceneObject>& item : std::exchange(_itemsList, {})) {
        if (item) item->Destroy();
    }
    SceneObject& pattern = _itemTemplate->Object();
    for (const ObjectRef& object : objects) {
        auto& item = Instantiate(pattern).Need<SceneItemSelector>();
        item.Object().SetActive(true);
        item.Configure(*object, _pickObject);
        if (_itemsList.empty())
            GetWorld().System<FocusSystem>().SetFirstSelected(item.Object().Need<Button>());
        _itemsList.push_back(item.Object());
    }
}

void PickSceneObjectWindow::ProcessSystemInput(SystemInputEnum command) {
    IsBack(command) ? Close() : HandleFocusInput(command);
}

// An empty reference means that no object was chosen. It takes the same path as a click, including
// the check that the window can close.
void PickSceneObjectWindow::Close() { _pickObject.Execute({}); }

}  // namespace Quarro
