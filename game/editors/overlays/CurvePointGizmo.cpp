#include "game/editors/overlays/CurvePointGizmo.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"
#include "game/app/UiBindings.h"
#include "game/app/tools/SceneObjectTweenExtensions.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(CurvePointGizmo);

void CurvePointGizmo::Describe(Description<CurvePointGizmo>& fields) {
    fields.Include<PointGizmo>()
        .Require("AddButton", &CurvePointGizmo::_addButton)
        .Require("RemoveButton", &CurvePointGizmo::_removeButton);
}

void CurvePointGizmo::Construct() {
    Bind(AddCommand, *_addButton);
    Bind(RemoveCommand, *_removeButton);
}

void CurvePointGizmo::Bind(Command<>& command, Button& button) {
    BindTo(command, button).AddTo(UntilDestroyed);
    command.CanExecute()
        .Subscribe([this, &object = button.Object()](bool canExecute) {
            Tween motion = canExecute ? Extensions::ElasticUIShow(object) : Extensions::EaseInHide(object);
            std::move(motion).AddTo(UntilDestroyed);
        })
        .AddTo(UntilDestroyed);
}

void CurvePointGizmo::PointOutwards(Vector2 direction) {
    // Side by side, and clear of the point itself.
    constexpr float Reach = 92, Turn = 0.45f;
    auto turned = [direction](float turn) {
        float along = std::cos(turn) * Reach, across = std::sin(turn) * Reach;
        return Vector2(direction.X * along - direction.Y * across,
                       direction.Y * along + direction.X * across);
    };
    // Where other buttons are, or the screen ends, they go round the point to a free side.
    constexpr Vector2 Margin{60, 150};
    constexpr float Quarter = 1.5707963f;
    const Vector2 here = Area().Center(), room = OnCanvas()->Object().Need<UiRect>().Size() / 2 - Margin;
    float way = 0;
    for (float turn : {0.0f, Quarter, -Quarter, 2 * Quarter}) {
        const Vector2 middle = here + turned(turn);
        if (std::abs(middle.X) > room.X || std::abs(middle.Y) > room.Y) continue;
        way = turn;
        break;
    }
    // They may never have been there yet.
    UiRect::Of(_addButton->Object())->SetAnchoredPosition(turned(way + Turn));
    UiRect::Of(_removeButton->Object())->SetAnchoredPosition(turned(way - Turn));
}

}  // namespace Quarro
