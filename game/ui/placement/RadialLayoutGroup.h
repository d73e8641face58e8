#pragma once

#include "engine/ui/LayoutGroup.h"
#include "game/Namespaces.h"

namespace Quarro {

// Arranges its children on a circle or an arc.
class RadialLayoutGroup : public ComponentOf<RadialLayoutGroup, LayoutGroup> {
public:
    static void Describe(Description<RadialLayoutGroup>& fields);

    struct Settings {
        static void Describe(Description<Settings>& fields);
        float Radius = 0;
        bool Clockwise = false;
        bool PlaceSingleInCenter = false;
        // Degrees from `StartAngle` to the first child, counter-clockwise even if `Clockwise` is true.
        float MinAngle = 0;
        // Degrees from `StartAngle` to the end of the arc. The last of n children is 360 / n degrees before
        // that end, so that a full circle has even gaps.
        float MaxAngle = 360;
        // In degrees, counter-clockwise from the right. A single child is at this angle, whatever `MinAngle`
        // and `MaxAngle` are.
        float StartAngle = 0;
        // The rotation of each child, in degrees.
        float StartElementAngle = 0;
        // Whether a child's angle on the circle is added to its rotation.
        bool RotateElements = false;
        // Whether to set the children's widths.
        bool ExpandChildWidth = false;
        // A child's width is `ChildWidthFactor` times the degrees between neighbouring children. At
        // most `MaxWidthFactor` degrees count.
        float ChildWidthFactor = 1;
        float MaxWidthFactor = 360;
        // Whether the width is also multiplied by `Radius` and `ChildWidthRadiusFactor`.
        bool ChildWidthFromRadius = false;
        float ChildWidthRadiusFactor = 0.01f;
        bool ExpandChildHeight = false;
        float ChildHeight = 100;
        bool ChildHeightFromRadius = false;
        float ChildHeightRadiusFactor = 0.0025f;
        bool operator==(const Settings&) const = default;
    };
    const Settings& Values() const { return _settings; }
    // Rearranges the children before the next frame is drawn.
    void SetValues(const Settings& settings);
    float StartAngle() const { return _settings.StartAngle; }
    void SetStartAngle(float angle);

    void FitSelf(UiAxis axis) override;
    void ArrangeChildren(UiAxis axis) override;

private:
    Vector2 AdjustedSize(Vector2 size, float angleStep) const;

    Settings _settings;
};

}  // namespace Quarro
