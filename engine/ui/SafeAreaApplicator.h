#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "engine/ui/UiElement.h"

#include <optional>

namespace Engine {

NAMED_ENUM(SafeAreaApplicatorMode, Disabled = -1, FullScale = 0, VerticalScale = 1, HorizontalScale = 2)

// Draws its object's anchors in, so that no notch, corner or edge of a TV hides the object. Its parent fills
// the canvas.
class SafeAreaApplicator : public ComponentOf<SafeAreaApplicator, UiElement> {
public:
    static void Describe(Description<SafeAreaApplicator>& fields);

    // Along which axes.
    SafeAreaApplicatorMode Mode = SafeAreaApplicatorMode::FullScale;

    // The area as parts of the canvas: from (0, 0) lower left to (1, 1).
    void ApplySafeArea(const Rect& area);
    // Gives back the anchors that it had at first.
    void RollBack();

    void OnEnabled() override;
    void OnParentChanged() override;

private:
    void Fit();

    std::optional<Rect> _originalRect;
};

}  // namespace Engine
