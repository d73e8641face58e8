#include "game/editors/overlays/CurvePointGizmo.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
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
            Tween motion = canExecute ? Extensions::EaseOutShow(object) : Extensions::EaseInHide(object);
            std::move(motion).AddTo(UntilDestroyed);
        })
        .AddTo(UntilDestroyed);
}

std::vector<Rect> CurvePointGizmo::FindOtherButtonAreas() const {
    std::vector<Rect> found;
    GetWorld().Scene().ForEachBelow<Selectable>(false, [&](const Selectable& button) {
        const Canvas* canvas = button.GetCanvas();
        // Skip buttons of closed windows, whose canvases are inactive.
        const bool isUsable = canvas && canvas->IsActive() && button.CanBeUsed();
        if (isUsable && canvas != GetCanvas()) found.push_back(button.Area().BoundsOnCanvas());
    });
    return found;
}

void CurvePointGizmo::PlaceButtons(Vector2 direction, std::vector<Vector2>& occupiedCenters) {
    constexpr float Step = 0.1f, HalfCircle = 3.1415927f;
    // Half the angle between the two buttons, in radians. `SideBySideAngle` keeps them together,
    // `BothSidesAngle` puts one on each side of the curve.
    constexpr float SideBySideAngle = 0.45f, BothSidesAngle = 2.2f;
    // The smallest gaps allowed around a button, in canvas units: to the handle of its own point, to the
    // curve's other points and buttons, and to other windows' buttons and the edge of the screen.
    constexpr float GapToOwnPoint = 14, GapOnCurve = 2, GapToOtherUi = 8;
    const Vector2 center = Area().Center(), halfCanvasSize = GetCanvas()->Object().Need<UiRect>().Size() / 2;
    const Vector2 buttonSize = UiRect::Of(_addButton->Object())->Size();
    const float nearestDistance = (Area().Size().X + buttonSize.X) / 2 + GapToOwnPoint,
                spacing = buttonSize.X + GapOnCurve;
    const Vector2 sizeWithGap = buttonSize + Vector2(GapToOtherUi, GapToOtherUi) * 2;
    const float outwardAngle = std::atan2(direction.Y, direction.X);
    auto pointAt = [&](float turn, float distance) {
        return center + Vector2(std::cos(outwardAngle + turn), std::sin(outwardAngle + turn)) * distance;
    };
    const std::vector<Rect> otherButtonAreas = FindOtherButtonAreas();
    auto isFree = [&](Vector2 position) {
        const Rect areaWithGap = Rect::Around(position, sizeWithGap);
        return std::abs(position.X) <= halfCanvasSize.X - sizeWithGap.X / 2 &&
               std::abs(position.Y) <= halfCanvasSize.Y - sizeWithGap.Y / 2 &&
               std::ranges::none_of(occupiedCenters,
                                    [&](Vector2 other) { return Distance(position, other) < spacing; }) &&
               std::ranges::none_of(otherButtonAreas,
                                    [&](const Rect& other) { return areaWithGap.Overlaps(other); });
    };
    auto placeBoth = [&](Vector2 add, Vector2 remove) {
        UiRect::Of(_addButton->Object())->SetAnchoredPosition(add - center);
        UiRect::Of(_removeButton->Object())->SetAnchoredPosition(remove - center);
        occupiedCenters.insert(occupiedCenters.end(), {add, remove});
    };
    // Find a spot clear of all other buttons. In a corner there may only be room farther out.
    for (float distance : {nearestDistance, nearestDistance + spacing}) {
        for (float spread : {SideBySideAngle, BothSidesAngle}) {
            for (float turn = 0; turn <= HalfCircle; turn += Step) {
                for (float angle : {turn, -turn}) {
                    const Vector2 addPosition = pointAt(angle + spread, distance),
                                  removePosition = pointAt(angle - spread, distance);
                    if (isFree(addPosition) && isFree(removePosition))
                        return placeBoth(addPosition, removePosition);
                }
            }
        }
    }
    placeBoth(pointAt(SideBySideAngle, nearestDistance), pointAt(-SideBySideAngle, nearestDistance));
}

}  // namespace Quarro
