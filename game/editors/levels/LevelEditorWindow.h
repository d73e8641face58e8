#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class LevelEditorModel;
class TileBrushManager;

// The level editor's buttons, shown while no object is being edited.
class LevelEditorWindow : public ComponentOf<LevelEditorWindow, UiCanvas> {
public:
    static void Describe(Description<LevelEditorWindow>& fields);
    void Construct(LevelEditorModel& model);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    LevelEditorModel* _model = nullptr;
    // Leads back to the list of levels.
    Ref<AdvancedButtonWrapper> _exitButton;
    Ref<AdvancedButtonWrapper> _saveButton;
    Ref<AdvancedButtonWrapper> _playButton;
    Ref<AdvancedButtonWrapper> _debugButton;
    Ref<TileBrushManager> _brushes;
};

}  // namespace Quarro
