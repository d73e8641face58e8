#include "game/editors/objects/ObjectEditorWindow.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/CanvasGroup.h"
#include "game/app/CamerasModel.h"
#include "game/app/UiBindings.h"
#include "game/app/tools/SceneObjectTweenExtensions.h"
#include "game/editors/objects/ObjectEditorModel.h"
#include "game/editors/parameters/ObjectParametersPanel.h"
#include "game/editors/toggles/ToggleButton.h"
#include "game/input/SystemInputEnum.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ObjectEditorWindow);

static constexpr double ShrinkSeconds = 0.2;

void ObjectEditorWindow::Describe(Description<ObjectEditorWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("AcceptButton", &ObjectEditorWindow::_acceptButton)
        .Require("DeleteButton", &ObjectEditorWindow::_deleteButton)
        .Require("FlipXButton", &ObjectEditorWindow::_flipXButton)
        .Require("FlipYButton", &ObjectEditorWindow::_flipYButton)
        .Require("SwitchSkinButton", &ObjectEditorWindow::_switchSkinButton)
        .Require("SkinText", &ObjectEditorWindow::_skinText)
        .Require("ParametersButton", &ObjectEditorWindow::_parametersButton)
        .Require("ItemButtons", &ObjectEditorWindow::_itemButtons)
        .Require("ParametersPanel", &ObjectEditorWindow::_parametersPanel)
        .Require("ModeSelector", &ObjectEditorWindow::_modeSelector)
        .Require("MoveButton", &ObjectEditorWindow::_moveButton)
        .Require("EditorsButton", &ObjectEditorWindow::_editorsButton);
}

void ObjectEditorWindow::Construct(ObjectEditorModel& model, CamerasModel& cameras) {
    _model = &model;
    _cameras = &cameras;
    BindTo(model.SaveObject, *_acceptButton).AddTo(UntilDestroyed);
    BindTo(model.DeleteObject, *_deleteButton).AddTo(UntilDestroyed);
    BindTransformationButtons();
    BindModeButtons();
    _parametersButton->Clicked
        .Subscribe([this] {
            bool isOpen = _parametersPanel->Object().IsActiveSelf();
            if (isOpen)
                _parametersPanel->Close();
            else if (_model->CurrentObject.Value())
                OpenParameters();
        })
        .AddTo(UntilDestroyed);
    model.CurrentObject
        .Subscribe([this](const Ref<ConfigurableSceneObject>& object) { OnCurrentObjectChanged(object); })
        .AddTo(UntilDestroyed);
}

void ObjectEditorWindow::BindTransformationButtons() {
    const auto& transformations = _model->ObjectTransformations;
    auto change = [this](const TransformationSettings& settings) {
        _model->ChangeTransformation.Execute(settings);
    };
    _flipXButton->Bind(
        transformations | Select([](const TransformationSettings& settings) { return settings.FlipX; }),
        [transformations, change](bool isFlipped) { change(transformations.Value().WithFlipX(isFlipped)); });
    _flipYButton->Bind(
        transformations | Select([](const TransformationSettings& settings) { return settings.FlipY; }),
        [transformations, change](bool isFlipped) { change(transformations.Value().WithFlipY(isFlipped)); });
    // Players see skins numbered from 1.
    SubscribeToText(transformations, *_skinText, [](const TransformationSettings& settings) {
        return std::to_string(settings.SkinId + 1);
    }).AddTo(UntilDestroyed);
    _switchSkinButton->Clicked
        .Subscribe([this, transformations, change] {
            // The object may be gone while the buttons are still shrinking away.
            const Ref<ConfigurableSceneObject> object = _model->CurrentObject.Value();
            const int count = object ? object->SkinCount() : 0;
            if (count > 0)
                change(transformations.Value().WithSkin((transformations.Value().SkinId + 1) % count));
        })
        .AddTo(UntilDestroyed);
}

void ObjectEditorWindow::BindModeButtons() {
    auto bind = [this](ToggleButton& button, EditModeEnum mode) {
        button.Bind(_model->EditMode | Select([mode](EditModeEnum current) { return current == mode; }),
                    [this, mode](bool) { _model->EditMode.Set(mode); });
    };
    bind(*_moveButton, EditModeEnum::Transformations);
    bind(*_editorsButton, EditModeEnum::Editors);
}

void ObjectEditorWindow::OnCurrentObjectChanged(const Ref<ConfigurableSceneObject>& object) {
    _parametersPanel->Close();
    if (!object) return ShrinkAndClose();
    const auto& parameters = _model->ObjectParameters();
    PlaceableFeatures features = _model->ObjectFeatures();
    _flipXButton->Object().SetActive(features.FlippableX);
    _flipYButton->Object().SetActive(features.FlippableY);
    _switchSkinButton->Object().SetActive(object->SkinCount() > 1);
    _parametersButton->Object().SetActive(_parametersPanel->CanVisualize(parameters));
    Contract->OpenCommand.Execute(true);
    const bool hasModes = std::ranges::any_of(parameters, [](const auto& parameter) {
        return parameter->Constraints && IsOverlay(parameter->Constraints->EditorType);
    });
    // The mode buttons of the previous object may still be shrinking away, and mustn't be pressed.
    _modeSelector->Need<CanvasGroup>().Interactable = hasModes;
    if (hasModes)
        Extensions::ElasticUIShow(*_modeSelector).AddTo(UntilDestroyed);
    else
        HideModeButtons();
    Object().Need<CanvasGroup>().CatchesPointer = true;
    // The buttons may appear right where the player has just tapped to choose the object. The second tap of a
    // double tap must not press them.
    SetAcceptAndDeleteEnabled(false);
    Extensions::ElasticUIShow(*_itemButtons)
        .OnEnd([this] { SetAcceptAndDeleteEnabled(true); })
        .AddTo(UntilDestroyed);
    // Some objects do nothing until the player chooses something for them, such as the level that a burrow
    // leads to. Open their parameters at once.
    if (std::ranges::any_of(parameters, [](const auto& parameter) {
            return parameter->Constraints && parameter->StringValue.Value().empty() &&
                   parameter->Constraints->EditorType == ParameterEditorTypeEnum::StringSelector;
        }))
        OpenParameters();
}

void ObjectEditorWindow::SetAcceptAndDeleteEnabled(bool isEnabled) const {
    for (const Ref<Button>& button : {_acceptButton, _deleteButton}) {
        button->SetInteractable(isEnabled);
        // Ignore presses as well as clicks: otherwise, a finger that goes down now and is lifted later would
        // still click.
        button->AcceptedInput = isEnabled ? TakesHover | TakesPress : 0;
    }
}

void ObjectEditorWindow::ShrinkAndClose() {
    HideModeButtons();
    // Let touches through to whatever opens below while these buttons are still shrinking away.
    Object().Need<CanvasGroup>().CatchesPointer = false;
    KillTweens(*_itemButtons);
    ScaleTo(*_itemButtons, 0, ShrinkSeconds)
        .Eased(Ease::InBack)
        .OnEnd([this] {
            if (!_model->CurrentObject.Value()) Contract->CloseCommand.Execute(true);
        })
        .AddTo(UntilDestroyed);
}

void ObjectEditorWindow::HideModeButtons() {
    Extensions::EaseInHide(*_modeSelector, ShrinkSeconds)
        .OnEnd([this] { _modeSelector->SetActive(false); })
        .AddTo(UntilDestroyed);
}

void ObjectEditorWindow::OpenParameters() const {
    constexpr float Margin = 20;
    Vector2 objectPosition =
        _cameras->WorldToViewport(_model->CurrentObject.Value()->Position().Value().XY());
    float anchorX = objectPosition.X > 0.5f ? 0 : 1;
    auto& panel = _parametersPanel->Object().Need<UiRect>();
    panel.SetAnchors({anchorX, 1}, {anchorX, 1});
    panel.SetPivot({anchorX, 1});
    panel.SetAnchoredPosition({anchorX == 0 ? Margin : -Margin, -Margin});
    _parametersPanel->Open(_model->ObjectParameters());
}

void ObjectEditorWindow::ProcessSystemInput(SystemInputEnum command) {
    if (!IsBack(command)) return HandleFocusInput(command);
    bool isPanelOpen = _parametersPanel->Object().IsActiveSelf();
    isPanelOpen ? _parametersPanel->Close() : static_cast<void>(_model->SaveObject.Execute());
}

}  // namespace Quarro
