#include "game/editors/objects/ObjectRotatorAndScaler.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiLine.h"
#include "engine/ui/UiTweens.h"
#include "game/app/CamerasModel.h"
#include "game/editors/EditorNames.h"
#include "game/editors/objects/ObjectEditorModel.h"
#include "game/services/localization/FontLocalization.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Quarro {

REGISTER_COMPONENT(ObjectRotatorAndScaler);

void ObjectRotatorAndScaler::Describe(Description<ObjectRotatorAndScaler>& fields) {
    fields.Require("GizmoRoot", &ObjectRotatorAndScaler::_gizmoRoot)
        .Require("Arm", &ObjectRotatorAndScaler::_arm)
        .Require("Gizmo", &ObjectRotatorAndScaler::_handle)
        .Require("AngleAndScaleLine", &ObjectRotatorAndScaler::_angleAndScaleLine)
        .Require("DefaultScaleMark", &ObjectRotatorAndScaler::_defaultScaleMark)
        .Require("AngleImage", &ObjectRotatorAndScaler::_angleImage)
        .Require("AngleText", &ObjectRotatorAndScaler::_angleText)
        .Require("ScaleText", &ObjectRotatorAndScaler::_scaleText)
        .Require("TextInfoPanel", &ObjectRotatorAndScaler::_textInfoPanel);
}

void ObjectRotatorAndScaler::Construct(ObjectEditorModel& model, CamerasModel& cameras) {
    _model = &model;
    _cameras = &cameras;
    _textInfoPanel->Alpha = 0;
    auto object = CombineLatest(model.CurrentObject, model.EditMode) |
                  Select([](const Ref<ConfigurableSceneObject>& current, EditModeEnum mode) {
                      bool canChange = current && (current->Placeable().Features.EnableScale ||
                                                   current->Placeable().Features.EnableRotate);
                      bool isShown = canChange && mode == EditModeEnum::Transformations;
                      return isShown ? current : Ref<ConfigurableSceneObject>();
                  });
    object
        .Subscribe([this](const Ref<ConfigurableSceneObject>& shownObject) {
            _gizmoRoot->SetActive(bool(shownObject));
        })
        .AddTo(UntilDestroyed);
    auto position =
        object | Where([](const Ref<ConfigurableSceneObject>& shownObject) { return bool(shownObject); }) |
        Select([](const Ref<ConfigurableSceneObject>& shownObject) { return shownObject->Position(); }) |
        SwitchLatest();
    CombineLatest(position, cameras.WorldCameraRect)
        .Subscribe([this](const Vector3& world, const Rect&) {
            _gizmoRoot->SetPosition(Vector3(_cameras->WorldToUi(world.XY())));
        })
        .AddTo(UntilDestroyed);
    model.ObjectTransformations
        .Subscribe([this](const TransformationSettings& settings) { ShowTransformations(settings); })
        .AddTo(UntilDestroyed);
}

void ObjectRotatorAndScaler::ShowTransformations(const TransformationSettings& settings) {
    float handleDistance = _defaultScaleMark->AnchoredPosition().Y * settings.Scale;
    _arm->SetLocalRotation(static_cast<float>(settings.Rotation));
    _handle->SetAnchoredPosition({0, handleDistance});
    _angleAndScaleLine->Points = {{0, 0}, {0, handleDistance}};
    _angleImage->FillsBackwards = settings.Rotation > 0;
    _angleImage->FillAmount = static_cast<float>(std::abs(settings.Rotation)) / 360;
    const std::pair rotationAndScale(settings.Rotation, settings.Scale);
    if (std::exchange(_shownRotationAndScale, rotationAndScale) != rotationAndScale) ShowInfoPanel(settings);
}

void ObjectRotatorAndScaler::OnDragged(const PointerEvent& event) {
    Vector2 handleOffset = event.Position - _gizmoRoot->Position().XY();
    float defaultDistance = _defaultScaleMark->AnchoredPosition().Y;
    constexpr float DegreesPerRadian = 180 / 3.14159265f;
    float angle = std::atan2(-handleOffset.X, handleOffset.Y) * DegreesPerRadian;
    int step = _model->ObjectFeatures().RotateType == RotateTypeEnum::Orthogonal ? 90 : 10;
    float scale = std::clamp(handleOffset.Length() / defaultDistance, MinScale, MaxScale);
    ChangeRotationAndScale(step * static_cast<int>(std::nearbyint(angle / static_cast<float>(step))),
                           std::nearbyint(scale * 10) / 10);
}

void ObjectRotatorAndScaler::OnClicked(const PointerEvent&) { ChangeRotationAndScale(0, 1); }

void ObjectRotatorAndScaler::ShowInfoPanel(const TransformationSettings& settings) {
    _angleText->SetText(EditorText("editor.angle", settings.Rotation));
    _scaleText->SetText(EditorText("editor.scale", settings.Scale));
    constexpr float VisibleAlpha = 0.5f;
    constexpr double FadeSeconds = 0.2, StaySeconds = 1.5;
    if (_textInfoPanel->Alpha < VisibleAlpha && !_showTween.IsPlaying())
        _showTween = FadeTo(*_textInfoPanel, VisibleAlpha, FadeSeconds);
    _hideTween = FadeTo(*_textInfoPanel, 0, FadeSeconds).Delayed(StaySeconds);
}

void ObjectRotatorAndScaler::ChangeRotationAndScale(int rotation, float scale) {
    TransformationSettings settings = _model->ObjectTransformations.Value();
    PlaceableFeatures features = _model->ObjectFeatures();
    if (features.EnableRotate) settings.Rotation = rotation;
    if (features.EnableScale) settings.Scale = scale;
    _model->ChangeTransformation.Execute(settings);
}

}  // namespace Quarro
