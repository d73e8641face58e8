/*
 * Connects an object's parameter to its picture on the canvas. `Configure` lets the derived class
 * prepare itself, then subscribes to everything that affects the view. Each change updates the
 * stored state, the position and the label before `UpdateView` runs. An edit by a derived class
 * comes back the same way, through the parameter's value.
 */
#include "game/editors/overlays/OverlayParameterEditor.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiLine.h"
#include "game/app/CamerasModel.h"
#include "game/app/tools/SceneObjectTweenExtensions.h"
#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/content/records/ContentLimits.h"
#include "game/editors/EditorNames.h"
#include "game/editors/parameters/ParameterEditors.h"
#include "game/services/localization/FontLocalization.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(OverlayParameterEditor);

void OverlayParameterEditor::Describe(Description<OverlayParameterEditor>& fields) {
    fields.Add("SelectedColor", &OverlayParameterEditor::_selectedColor)
        .Add("NonSelectedColor", &OverlayParameterEditor::_nonSelectedColor)
        .Add("Label", &OverlayParameterEditor::_label)
        .Add("Lines", &OverlayParameterEditor::_lines);
}

void OverlayParameterEditor::Configure(ObjectParameter& parameter, const ConfigurableSceneObject& target,
                                       const Stream<bool>& isSelected) {
    if (_label) _label->SetText(ReadableName(parameter.Name));
    ReadConstraint(parameter, ConstraintNames::EnableLabel, _hasLabel);
    if (!ConfigureInternal(parameter)) return Object().SetActive(false);
    // The parameter's text and the camera's rectangle serve only as triggers. The callback ignores
    // the values passed to it.
    CombineLatest(target.Position(), isSelected, parameter.IsReadonly, parameter.StringValue,
                  _cameras->WorldCameraRect)
        .Subscribe(
            [this](const Vector3& world, bool isSelected, bool isReadonly, const std::string&, const Rect&) {
                // These come before `UpdateView`, which reads them through `IsEditable` and
                // `StateColor`.
                _isSelected = isSelected;
                _isReadonly = isReadonly;
                Object().SetPosition(Vector3(_cameras->WorldToUi(world.XY())));
                UpdateLabel();
                UpdateView();
            })
        .AddTo(UntilDestroyed);
}

void OverlayParameterEditor::UpdateLabel() {
    bool isShown = _hasLabel && _isSelected;
    // This runs on every camera movement. Without the comparison, the label's animation would
    // start again each time.
    if (!_label || _label->Object().IsActiveSelf() == isShown) return;
    _label->Object().SetActive(isShown);
    constexpr double PopSeconds = 0.5;
    if (isShown) Extensions::ElasticUIShow(_label->Object(), 0, PopSeconds).AddTo(UntilDestroyed);
}

void OverlayParameterEditor::ShowLine(const std::vector<Vector2>& positions) {
    for (const Ref<UiLine>& line : _lines) {
        line->Points = positions;
        // Converts cells to canvas units: at 50 units per cell, (2, 1) becomes (100, 50).
        for (Vector2& point : line->Points) point *= _cameras->OneUnitSize.Value();
    }
    if (!_lines.empty()) _lines.back()->Color = StateColor();
}

Vector2 OverlayParameterEditor::Snap(Vector2 position, float step) {
    // A step of 0 must not reach the division below.
    if (step <= 0) return ContentLimits::ClampToReach(position);
    // With a step of 0.5, 1.3 becomes 2.6 steps, rounds to 3 and gives 1.5.
    return ContentLimits::ClampToReach(
        Vector2(std::nearbyint(position.X / step), std::nearbyint(position.Y / step)) * step);
}

}  // namespace Quarro
