#include "game/editors/overlays/CurvePointGizmo.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"
#include "game/app/UiBindings.h"
#include "game/app/tools/SceneObjectTweenExtensions.h"

#include <algorithm>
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

void CurvePointGizmo::PointOutwards(Vector2 direction, std::vector<Vector2>& taken) {
    constexpr float Reach = 92, Apart = 74, Step = 0.1f, HalfCircle = 3.1415927f;
    // Side by side, or one on each side of the curve.
    constexpr float Beside = 0.45f, Astride = 2.2f;
    const Vector2 here = Area().Center(), half = OnCanvas()->Object().Need<UiRect>().Size() / 2;
    const float outwards = std::atan2(direction.Y, direction.X);
    auto at = [&](float turn) {
        return here + Vector2(std::cos(outwards + turn), std::sin(outwards + turn)) * Reach;
    };
    auto isFree = [&](Vector2 place, Vector2 edge) {
        return std::abs(place.X) <= half.X - edge.X && std::abs(place.Y) <= half.Y - edge.Y &&
               std::ranges::none_of(taken, [&](Vector2 other) { return Distance(place, other) < Apart; });
    };
    auto put = [&](float turn, float spread) {
        const Vector2 add = at(turn + spread), remove = at(turn - spread);
        // They may never have been there yet.
        UiRect::Of(_addButton->Object())->SetAnchoredPosition(add - here);
        UiRect::Of(_removeButton->Object())->SetAnchoredPosition(remove - here);
        taken.insert(taken.end(), {add, remove});
    };
    // Clear of the buttons above and below, or at least on the screen.
    for (Vector2 edge : {Vector2(44, 150), Vector2(44, 44)}) {
        for (float spread : {Beside, Astride}) {
            for (float turn = 0; turn <= HalfCircle; turn += Step) {
                for (float way : {turn, -turn}) {
                    if (isFree(at(way + spread), edge) && isFree(at(way - spread), edge))
                        return put(way, spread);
                }
            }
        }
    }
    put(0, Beside);
}

}  // namespace Quarro
