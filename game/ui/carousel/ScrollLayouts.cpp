/*
 * Places the items of a carousel along a row or around a circle, and turns pointer movement back
 * into a distance in items. ScrollMotion owns the position and calls SetScrollPos when it changes.
 * Both layouts then work out each item's signed distance from the middle and derive its place from
 * that.
 */
#include "game/ui/carousel/ScrollLayouts.h"

#include "engine/data/Describe.h"
#include "engine/flow/Operators.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RefField.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Quarro {

constexpr float Pi = std::numbers::pi_v<float>;

void HorizontalScrollLayout::Describe(Description<HorizontalScrollLayout>& fields) {
    fields.Include<ScrollMotion>()
        .Add("CanWrapAround", &HorizontalScrollLayout::_canWrapAround)
        .Add("Spacing", &HorizontalScrollLayout::_spacing)
        .Add("SelectedViewScale", &HorizontalScrollLayout::_selectedViewScale)
        .Add("DeselectedViewScale", &HorizontalScrollLayout::_deselectedViewScale)
        .Add("DotTemplate", &HorizontalScrollLayout::_dotTemplate);
}

void HorizontalScrollLayout::AfterRead(const Json& json) {
    ScrollMotion::AfterRead(json);
    _spacing = std::max(0, _spacing);
}

void HorizontalScrollLayout::SetScrollPos(float position) {
    constexpr float ScalePower = 0.7f;
    float current = NormalizePosition(position);
    for (std::size_t i = 0; i < ViewParents().size(); ++i) {
        UiRect* parent = ViewParents()[i].Get();
        // ViewParent fills the list on demand, so an index that was skipped has an empty entry.
        if (!parent) continue;
        float distance = GetSignedDistance(current, static_cast<float>(i));
        parent->SetAnchoredPosition({distance * static_cast<float>(_spacing), parent->AnchoredPosition().Y});
        // The power below 1 puts most of the scaling close to the middle. At distance 0.5, t is
        // already about 0.62, and from distance 1 on the item has the full deselected scale.
        float t = std::min(1.0f, std::pow(std::abs(distance), ScalePower));
        float scale = _selectedViewScale + (_deselectedViewScale - _selectedViewScale) * t;
        parent->Object().SetLocalScale({scale, scale});
    }
}

float HorizontalScrollLayout::CalculateDragValue(const PointerEvent& event) const {
    // Converts the movement to items. With a scale of 0.5 and a spacing of 200, one item is 100
    // wide, so a movement of 50 gives 0.5. A spacing or scale of 0 gives no movement instead of a
    // division by zero.
    float length = Object().LocalScale().X * static_cast<float>(_spacing);
    return length != 0 ? event.Delta.X / length : 0;
}

void HorizontalScrollLayout::MakeDots() {
    if (!_dotTemplate) return;
    SceneObject& pattern = _dotTemplate->Object();
    for (int i = 0; i < Count(); ++i) {
        SceneObject& dot = Instantiate(pattern);
        // Each dot follows the raw position by itself, so dots need no call from SetScrollPos. The
        // item count must be set before this loop runs.
        auto distance = RawPosition() | Select([this, i](float position) {
                            return GetSignedDistance(NormalizePosition(position), static_cast<float>(i));
                        });
        dot.Need<DotScrollbarWidget>().Configure(distance);
    }
    pattern.SetActive(false);
}

void CircularScrollLayout::Describe(Description<CircularScrollLayout>& fields) {
    fields.Include<ScrollMotion>()
        .Add("CanWrapAround", &CircularScrollLayout::_canWrapAround)
        .Add("Radius", &CircularScrollLayout::_radius)
        .Add("ZeroOffset", &CircularScrollLayout::_zeroOffset)
        .Add("SpacingAngle", &CircularScrollLayout::_spacingAngle)
        .Require("Center", &CircularScrollLayout::_center);
}

void CircularScrollLayout::AfterRead(const Json& json) {
    ScrollMotion::AfterRead(json);
    _radius = std::max(0.0f, _radius);
    AcceptedInput = TakesPress | TakesDrag;
}

void CircularScrollLayout::SetScrollPos(float position) {
    constexpr float HalfTurn = 180, QuarterTurn = 90;
    float current = NormalizePosition(position);
    for (std::size_t i = 0; i < ViewParents().size(); ++i) {
        UiRect* parent = ViewParents()[i].Get();
        if (!parent) continue;
        // Items to the right get smaller angles. With a zero offset of 90 and a spacing angle of
        // 30, the next item sits at 60 degrees and is rotated by -30. The clamp gathers items more
        // than half a turn away at the far side, so they don't come round again over the selected
        // one.
        float turn = -GetSignedDistance(current, static_cast<float>(i)) * _spacingAngle;
        float degrees = _zeroOffset + std::clamp(turn, -HalfTurn, HalfTurn),
              radians = degrees * Pi / HalfTurn;
        parent->SetAnchoredPosition(Vector2{std::cos(radians), std::sin(radians)} * _radius);
        parent->Object().SetRotation(degrees - QuarterTurn);
    }
}

float CircularScrollLayout::CalculateDragValue(const PointerEvent& event) const {
    constexpr float FullTurn = 360;
    Vector2 finger = _center->Object().ToWorld().Inverse().Point(event.Position);
    float distance = finger.Length();
    // Close to the center the direction of the finger means little, and at the center itself the
    // division below would fail.
    if (distance < 1 || _spacingAngle == 0) return 0;
    // The unit vector at a right angle to the line from the center to the finger. Only movement
    // along it turns the circle. The next line divides that movement by the circumference at the
    // finger, which gives degrees, and then by the angle of one item.
    Vector2 along = Vector2{finger.Y, -finger.X} / distance;
    return Dot(event.Delta, along) * FullTurn / (2 * Pi * distance) / _spacingAngle;
}

}  // namespace Quarro
