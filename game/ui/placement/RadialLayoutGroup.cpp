/*
 * Spreads children evenly around the group's centre by stepping an angle from child to child, and
 * can also set their sizes and rotations. The work is split by axis: the X pass sets the group's
 * own size, and the Y pass places the children. The setters store a changed setting through `Set`,
 * and the next pass reads it.
 */
#include "game/ui/placement/RadialLayoutGroup.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Quarro {

REGISTER_COMPONENT(RadialLayoutGroup);

void RadialLayoutGroup::Settings::Describe(Description<Settings>& fields) {
    fields.Add("Radius", &Settings::Radius)
        .Add("Clockwise", &Settings::Clockwise)
        .Add("PlaceSingleInCenter", &Settings::PlaceSingleInCenter)
        .Add("MinAngle", &Settings::MinAngle)
        .Add("MaxAngle", &Settings::MaxAngle)
        .Add("StartAngle", &Settings::StartAngle)
        .Add("StartElementAngle", &Settings::StartElementAngle)
        .Add("RotateElements", &Settings::RotateElements)
        .Add("ExpandChildWidth", &Settings::ExpandChildWidth)
        .Add("ChildWidthFactor", &Settings::ChildWidthFactor)
        .Add("MaxWidthFactor", &Settings::MaxWidthFactor)
        .Add("ChildWidthFromRadius", &Settings::ChildWidthFromRadius)
        .Add("ChildWidthRadiusFactor", &Settings::ChildWidthRadiusFactor)
        .Add("ExpandChildHeight", &Settings::ExpandChildHeight)
        .Add("ChildHeight", &Settings::ChildHeight)
        .Add("ChildHeightFromRadius", &Settings::ChildHeightFromRadius)
        .Add("ChildHeightRadiusFactor", &Settings::ChildHeightRadiusFactor);
}

void RadialLayoutGroup::Describe(Description<RadialLayoutGroup>& fields) {
    fields.Add("Settings", &RadialLayoutGroup::_settings);
}

// Equal settings are dropped here, so setting the same values again causes no new layout.
void RadialLayoutGroup::SetValues(const Settings& settings) {
    if (settings != _settings) Set(_settings, settings);
}

void RadialLayoutGroup::SetStartAngle(float angle) {
    if (angle != _settings.StartAngle) Set(_settings.StartAngle, angle);
}

void RadialLayoutGroup::FitSelf(UiAxis axis) {
    // Sets both dimensions in the X pass, so the Y pass has nothing left to do. The square
    // encloses the circle of the children's centres, so their outer halves stick out of it.
    if (axis == UiAxis::X) Area().SetSize({2 * _settings.Radius, 2 * _settings.Radius});
}

void RadialLayoutGroup::ArrangeChildren(UiAxis axis) {
    // Both axes are arranged together, once the sizes are known.
    if (axis == UiAxis::X) return;
    // Ignored children aren't counted, so they leave no gap on the circle.
    int childCount = 0;
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) childCount += !IsIgnored(Object().Child(i));
    if (childCount == 0) return;
    auto count = static_cast<float>(childCount);
    // The degrees from the first to the last child on a full circle, from which both gaps are cut.
    // Four children span 270. With `MinAngle` 0 and `MaxAngle` 180, the end gap is 180, the step
    // is (270 - 180) / 3 = 30, and the children are at 0, 30, 60 and 90. For a single child the
    // span and thus both gaps are 0.
    float span = 360 / count * (count - 1);
    float startGap = std::min(_settings.MinAngle, span);
    float endGap = std::min(360 - _settings.MaxAngle, span);
    // A single child may be as wide as the full circle.
    float angleStep = childCount > 1 ? (span - startGap - endGap) / (count - 1) : 360;

    float radius = _settings.PlaceSingleInCenter && childCount == 1 ? 0 : _settings.Radius;
    float angle = _settings.StartAngle + startGap;
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
        if (IsIgnored(Object().Child(i))) continue;
        UiRect* child = UiRect::Of(Object().Child(i));
        // With pivot and anchors in the middle, the anchored position is the offset of the child's
        // centre from the group's centre.
        constexpr Vector2 Middle{0.5f, 0.5f};
        child->SetPivot(Middle);
        child->SetAnchors(Middle, Middle);
        child->SetSize(AdjustedSize(child->Size(), angleStep));
        float radians = angle * std::numbers::pi_v<float> / 180;
        child->SetAnchoredPosition(Vector2{std::cos(radians), std::sin(radians)} * radius);
        // With `RotateElements` and a `StartElementAngle` of -90, a child at 90 degrees, the top
        // of the circle, stays upright.
        child->Object().SetLocalRotation(_settings.StartElementAngle +
                                         (_settings.RotateElements ? angle : 0));
        angle += _settings.Clockwise ? -angleStep : angleStep;
    }
}

// A dimension that isn't expanded keeps its current value. For a step of 90 and a radius of 200,
// the default factors give a width of 90, or 90 * 200 * 0.01 = 180 when it follows the radius.
// `Radius` counts here even if a single child is placed in the centre.
Vector2 RadialLayoutGroup::AdjustedSize(Vector2 size, float angleStep) const {
    if (_settings.ExpandChildWidth) {
        size.X = _settings.ChildWidthFactor * std::min(angleStep, _settings.MaxWidthFactor);
        if (_settings.ChildWidthFromRadius) size.X *= _settings.Radius * _settings.ChildWidthRadiusFactor;
    }
    if (_settings.ExpandChildHeight) {
        size.Y = _settings.ChildHeight;
        if (_settings.ChildHeightFromRadius) size.Y *= _settings.Radius * _settings.ChildHeightRadiusFactor;
    }
    return size;
}

}  // namespace Quarro
