#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class EditorModel;
class PlaceableSelectorModel;

// The map editor's buttons, shown while no object is being edited.
class MapEditorWindow : public ComponentOf<MapEditorWindow, UiCanvas> {
public:
    static void Describe(Description<MapEditorWindow>& fields);
    void Construct(EditorModel& model, PlaceableSelectorModel& selector);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    Ref<AdvancedButtonWrapper> _exitButton;
    Ref<AdvancedButtonWrapper> _saveButton;
    Ref<AdvancedButtonWrapper> _addButton;
    Ref<AdvancedButtonWrapper> _debugButton;

    EditorModel* _model = nullptr;
};

}  // namespace Quarro
