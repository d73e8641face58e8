#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Engine {
class Button;
class UiLabel;
}  // namespace Engine

namespace Quarro {

class CamerasModel;
class ConfigurableSceneObject;
class ObjectEditorModel;
class ObjectParametersPanel;
class ToggleButton;

// The buttons for changing, accepting and deleting an object, shown while one is being edited.
class ObjectEditorWindow : public ComponentOf<ObjectEditorWindow, UiCanvas> {
public:
    static void Describe(Description<ObjectEditorWindow>& fields);
    void Construct(ObjectEditorModel& model, CamerasModel& cameras);

    // "Back" closes the panel of parameters. If the panel isn't open, "Back" puts the object down.
    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void BindTransformationButtons();
    void BindModeButtons();
    void OnCurrentObjectChanged(const Ref<ConfigurableSceneObject>& object);
    void SetAcceptAndDeleteEnabled(bool isEnabled) const;
    void ShrinkAndClose();
    void HideModeButtons();
    // Opens the panel of parameters on the side of the screen away from the object, so that the player can
    // see the effect of changes.
    void OpenParameters() const;

    Ref<Button> _acceptButton;
    Ref<Button> _deleteButton;
    Ref<ToggleButton> _flipXButton;
    Ref<ToggleButton> _flipYButton;
    Ref<Button> _switchSkinButton;
    Ref<UiLabel> _skinText;
    Ref<Button> _parametersButton;
    Ref<SceneObject> _itemButtons;
    Ref<ObjectParametersPanel> _parametersPanel;
    // The parent of the two buttons below, which switch between the modes of `EditModeEnum`.
    Ref<SceneObject> _modeSelector;
    Ref<ToggleButton> _moveButton;
    Ref<ToggleButton> _editorsButton;

    ObjectEditorModel* _model = nullptr;
    const CamerasModel* _cameras = nullptr;
};

}  // namespace Quarro
