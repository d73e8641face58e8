#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

class AdvancedButtonWrapper;
class LevelEditorModel;
class ObjectSelectorModel;

// Opens the selection of things to place; shown in `ObjectsMode`.
class ObjectsEditorPanel : public ComponentOf<ObjectsEditorPanel, UiElement> {
public:
    static void Describe(Description<ObjectsEditorPanel>& fields);
    void Construct(ObjectSelectorModel& selector, LevelEditorModel& editor);

private:
    Ref<AdvancedButtonWrapper> _addButton;
};

}  // namespace Quarro
