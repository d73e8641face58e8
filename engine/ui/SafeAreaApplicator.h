#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "engine/ui/UiElement.h"

#include <optional>

namespace Engine {

NAMED_ENUM(SafeAreaApplicatorMode, Disabled = -1, FullScale = 0, VerticalScale = 1, HorizontalScale = 2)

// Moves its object's anchors inwards, so that notches, rounded corners and the edges of a TV don't hide the
// object. The object's parent must fill the canvas, and the two anchors must not be the same point.
class SafeAreaApplicator : public ComponentOf<SafeAreaApplicator, UiElement> {
public:
    static void Describe(Description<SafeAreaApplicator>& fields);

    // The axes along which the anchors move.
    SafeAreaApplicatorMode Mode = SafeAreaApplicatorMode::FullScale;

    // The area is given in fractions of the canvas: from (0, 0) lower left to (1, 1).
    void ApplySafeArea(const Rect& area);
    // Restores the original anchors.
    void RollBack();

    void OnEnabled() override;
    void OnParentChanged() override;

private:
    void UpdateAnchors();

    // The anchors before they were moved: the lower left one as `Min`, the upper right one as `Max`.
    std::optional<Rect> _originalRect;
};

}  // namespace Engine
