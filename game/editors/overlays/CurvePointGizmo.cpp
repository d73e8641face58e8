#include "game/editors/overlays/CurvePointGizmo.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/UiBindings.h"

namespace Quarro {

REGISTER_COMPONENT(CurvePointGizmo);

void CurvePointGizmo::Describe(Description<CurvePointGizmo>& fields) {
    fields.Include<PointGizmo>()
        .Require("AddButton", &CurvePointGizmo::_addButton)
        .Require("RemoveButton", &CurvePointGizmo::_removeButton);
}

void CurvePointGizmo::OnCreated() {
    auto bind = [this](Command<>& command, Button& button) {
        BindTo(command, button).AddTo(UntilDestroyed);
        command.CanExecute()
            .Subscribe([&button](bool canExecute) { button.Object().SetActive(canExecute); })
            .AddTo(UntilDestroyed);
    };
    bind(AddCommand, *_addButton);
    bind(RemoveCommand, *_removeButton);
}

}  // namespace Quarro
