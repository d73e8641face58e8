#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

class AdvancedButtonWrapper;
class LevelEditorModel;
class PlaceableSelectorModel;

// A panel with the button that opens the list of objects to place. Shown in `ObjectsMode`.
class ObjectsEditorPanel : public ComponentOf<ObjectsEditorPanel, UiElement> {
public:
    static void Describe(Description<ObjectsEditorPanel>& fields);
    void Construct(PlaceableSelectorModel& selector, LevelEditorModel& editor);

private:
    Ref<AdvancedButtonWrapper> _addButton;
};

}  // namespace Quarro
