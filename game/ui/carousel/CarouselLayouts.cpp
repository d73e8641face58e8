/*
 * Places the view parents of a carousel for a given position, in a row or on a circle, and
 * converts drags back to distances in items. Both layouts normalise the position and then place
 * each parent by its signed distance, so wrapping is left to CarouselMotion. Parents are created
 * on demand, hence the skipped empty slots.
 */
#include "game/ui/carousel/CarouselLayouts.h"

#include "engine/data/Describe.h"
#include "engine/flow/Operators.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RefField.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Quarro {

constexpr float Pi = std::numbers::pi_v<float>;

void CarouselRow::Describe(Description<CarouselRow>& fields) {
    fields.Include<CarouselMotion>()
        .Add("CanWrapAround", &CarouselRow::_canWrapAround)
        .Add("Spacing", &CarouselRow::_spacing)
        .Add("SelectedViewScale", &CarouselRow::_selectedViewScale)
        .Add("DeselectedViewScale", &CarouselRow::_deselectedViewScale)
        .Add("DotTemplate", &CarouselRow::_dotTemplate);
}

void CarouselRow::AfterRead(const Json& json) {
    CarouselMotion::AfterRead(json);
    // A negative spacing becomes 0, for which CalculateDragValue returns 0 instead of dividing.
    _spacing = std::max(0, _spacing);
}

void CarouselRow::SetScrollPos(float position) {
    constexpr float ScalePower = 0.7f;
    float current = NormalizePosition(position);
    for (std::size_t i = 0; i < ViewParents().size(); ++i) {
        UiRect* parent = ViewParents()[i].Get();
        if (!parent) continue;
        float distance = GetSignedDistance(current, static_cast<float>(i));
        parent->SetAnchoredPosition({distance * static_cast<float>(_spacing), parent->AnchoredPosition().Y});
        // A power below 1 makes the size change fastest near the middle. At distance 0.5, t is
        // about 0.62, so the default scales give about 0.88. From distance 1 on, t stays 1.
        float t = std::min(1.0f, std::pow(std::abs(distance), ScalePower));
        float scale = _selectedViewScale + (_deselectedViewScale - _selectedViewScale) * t;
        parent->Object().SetLocalScale({scale, scale});
    }
}

float CarouselRow::CalculateDragValue(const PointerEvent& event) const {
    float scaledSpacing = Object().LocalScale().X * static_cast<float>(_spacing);
    return scaledSpacing != 0 ? event.Delta.X / scaledSpacing : 0;
}

void CarouselRow::MakeDots() {
    if (!_dotTemplate) return;
    SceneObject& pattern = _dotTemplate->Object();
    for (int i = 0; i < Count(); ++i) {
        SceneObject& dot = Instantiate(pattern);
        // Each dot follows the raw position by itself, so SetScrollPos needn't know the dots.
        // Begin must have set the count before.
        auto distance = RawPosition() | Select([this, i](float position) {
                            return GetSignedDistance(NormalizePosition(position), static_cast<float>(i));
                        });
        dot.Need<DotScrollbarWidget>().Configure(distance);
    }
    // Hidden last, so that the dots aren't copied from an inactive object.
    pattern.SetActive(false);
}

void CarouselCircle::Describe(Description<CarouselCircle>& fields) {
    fields.Include<CarouselMotion>()
        .Add("CanWrapAround", &CarouselCircle::_canWrapAround)
        .Add("Radius", &CarouselCircle::_radius)
        .Add("ZeroOffset", &CarouselCircle::_zeroOffset)
        .Add("SpacingAngle", &CarouselCircle::_spacingAngle)
        .Require("Center", &CarouselCircle::_center);
}

void CarouselCircle::AfterRead(const Json& json) {
    CarouselMotion::AfterRead(json);
    _radius = std::max(0.0f, _radius);
    // A circle turns with drags in any direction, so this replaces the horizontal input set by the
    // base constructor.
    AcceptedInput = TakesPress | TakesDrag;
}

void CarouselCircle::SetScrollPos(float position) {
    constexpr float HalfTurn = 180, QuarterTurn = 90;
    float current = NormalizePosition(position);
    for (std::size_t i = 0; i < ViewParents().size(); ++i) {
        UiRect* parent = ViewParents()[i].Get();
        if (!parent) continue;
        // The minus puts later items clockwise: with an offset of 90 and a spacing of 30, the next
        // item is at 60 degrees.
        float turn = -GetSignedDistance(current, static_cast<float>(i)) * _spacingAngle;
        float degrees = _zeroOffset + std::clamp(turn, -HalfTurn, HalfTurn),
              radians = degrees * Pi / HalfTurn;
        parent->SetAnchoredPosition(Vector2{std::cos(radians), std::sin(radians)} * _radius);
        // An item at 90 degrees, the top, stands upright.
        parent->Object().SetRotation(degrees - QuarterTurn);
    }
}

float CarouselCircle::CalculateDragValue(const PointerEvent& event) const {
    constexpr float FullTurn = 360;
    Vector2 fingerOffset = _center->Object().LocalToWorld().Inverse().TransformPoint(event.Position);
    float distance = fingerOffset.Length();
    // Near the centre, a tiny movement would count as a huge turn.
    if (distance < 1 || _spacingAngle == 0) return 0;
    // Points clockwise: a finger at the top gives (1, 0), so moving right is positive. The
    // movement along it is an arc, converted to degrees and then to items.
    Vector2 tangent = Vector2{fingerOffset.Y, -fingerOffset.X} / distance;
    return Dot(event.Delta, tangent) * FullTurn / (2 * Pi * distance) / _spacingAngle;
}

}  // namespace Quarro
