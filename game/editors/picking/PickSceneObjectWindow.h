#pragma once

#include "engine/flow/Command.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class ConfigurableSceneObject;
class EditorModel;
class ObjectEditorModel;
class SceneItemSelector;
class WorldLongPressTimer;

// Picks up the object that a finger is held on. If the touched cell has several objects, lists them and lets
// the player choose one.
class PickSceneObjectWindow : public ComponentOf<PickSceneObjectWindow, UiCanvas> {
public:
    static void Describe(Description<PickSceneObjectWindow>& fields);
    void Construct(EditorModel& editor, ObjectEditorModel& objects, WorldLongPressTimer& timer);

    void ProcessSystemInput(SystemInputEnum command) override;
    // Closes without picking anything.
    void Close();

private:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    void ShowObjectSelector(const std::vector<ObjectRef>& objects);

    Ref<SceneItemSelector> _itemTemplate;

    EditorModel* _editor = nullptr;
    Command<ObjectRef> _pickObject{Contract->CloseCommand.CanExecute()};
    std::vector<Ref<SceneObject>> _itemsList;
};

}  // namespace Quarro
