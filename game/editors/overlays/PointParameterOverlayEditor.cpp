/*
 * Shows a point parameter as one handle and writes each drag back to it, snapped to the grid. The
 * handle itself moves only when the new value leads to `UpdateView`.
 */
#include "game/editors/overlays/PointParameterOverlayEditor.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/overlays/PointGizmo.h"
#include "game/editors/parameters/ParameterEditors.h"

namespace Quarro {

REGISTER_COMPONENT(PointParameterOverlayEditor);

void PointParameterOverlayEditor::Describe(Description<PointParameterOverlayEditor>& fields) {
    fields.Include<OverlayParameterEditor>().Require("PointGizmo", &PointParameterOverlayEditor::_pointGizmo);
}

bool PointParameterOverlayEditor::ConfigureInternal(ObjectParameter& parameter) {
    auto* point = CastParameter<PointObjectParameter>(parameter, TypeName<PointParameterOverlayEditor>());
    if (!point) return false;
    float step = 1;
    ReadConstraint(parameter, ConstraintNames::Step, step);
    // Zero is valid and means that the point can go anywhere within reach.
    if (step < 0) {
        LogInvalidConstraints(parameter);
        return false;
    }
    _point = &point->PointValue;
    // `_point` is set before this, because the callback writes through it. `step` is captured by
    // value, as it is gone once this function returns.
    _pointGizmo->GizmoDragged
        .Subscribe([this, step](Vector2 wantedPosition) { _point->Set(Snap(wantedPosition, step)); })
        .AddTo(UntilDestroyed);
    return true;
}

void PointParameterOverlayEditor::UpdateView() {
    _pointGizmo->Place(_point->Value());
    _pointGizmo->SetColor(StateColor());
    _pointGizmo->SetDraggable(IsEditable());
}

}  // namespace Quarro
