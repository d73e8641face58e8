#include "game/editors/overlays/PointParameterOverlayEditor.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiLabel.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/overlays/PointGizmo.h"
#include "game/editors/parameters/ParameterEditors.h"

namespace Quarro {

REGISTER_COMPONENT(PointParameterOverlayEditor);

void PointParameterOverlayEditor::Describe(Description<PointParameterOverlayEditor>& fields) {
    fields.Require("Label", &PointParameterOverlayEditor::_label)
        .Require("PointGizmo", &PointParameterOverlayEditor::_pointGizmo);
}

bool PointParameterOverlayEditor::ConfigureInternal(ObjectParameter& parameter) {
    auto* point = Expect<PointObjectParameter>(parameter, TypeName<PointParameterOverlayEditor>());
    if (!point) return false;
    _point = point;
    ReadConstraint(parameter, ConstraintNames::Step, _step);
    ReadConstraint(parameter, ConstraintNames::EnableLabel, _enableLabel);
    if (_step < 0) {
        LogInvalidConstraints(parameter);
        return false;
    }
    _label->SetText(parameter.Name);
    _pointGizmo->GizmoDragged
        .Subscribe([this, point](Vector2 world) { point->PointValue.Set(Snap(world - Target(), _step)); })
        .AddTo(UntilDestroyed);
    return true;
}

void PointParameterOverlayEditor::UpdateView() {
    _pointGizmo->MoveToWorldPosition(Target() + _point->PointValue.Value(), Cameras());
    _pointGizmo->SetColor(LineColor());
    _pointGizmo->SetEnabled(IsEditable());
    _label->Object().SetActive(IsSelected() && _enableLabel);
}

}  // namespace Quarro
