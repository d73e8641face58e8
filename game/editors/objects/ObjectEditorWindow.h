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

// What can be done with the object in hand. It is there as long as there is one.
class ObjectEditorWindow : public ComponentOf<ObjectEditorWindow, UiCanvas> {
public:
    static void Describe(Description<ObjectEditorWindow>& fields);
    void Construct(ObjectEditorModel& model, CamerasModel& cameras);

    // Back puts the object down where it is.
    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void BindTransformations();
    void BindModes();
    void ShowObject(const Ref<ConfigurableSceneObject>& object);
    // Whether the object can be put down or thrown away.
    void LetDecide(bool canDecide) const;
    void Fold();
    void FoldModes();
    // Beside the object, so that its changes are seen.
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
    // Which handles are on the object: for its place, or for its parameters.
    Ref<SceneObject> _modeSelector;
    Ref<ToggleButton> _moveButton;
    Ref<ToggleButton> _editorsButton;

    ObjectEditorModel* _model = nullptr;
    const CamerasModel* _cameras = nullptr;
};

}  // namespace Quarro
