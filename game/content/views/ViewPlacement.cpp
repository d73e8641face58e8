#include "game/content/views/ViewPlacement.h"

#include "engine/base/Vector2Int.h"

namespace Quarro {

ViewPlacement ToPlacement(const TransformationSettings& settings) {
    // At exactly 0 degrees, `FlipY` only mirrors the art, and the object counts as upright. This includes all
    // objects that can't be rotated. At 10 degrees, a flipped object counts as upside down.
    if (settings.Rotation == 0) return ViewPlacement::Normal;
    switch (RoundToInt(static_cast<float>(settings.Rotation) / 90)) {
        case 1:
            return ViewPlacement::CounterClockwiseSide;
        case -1:
            return ViewPlacement::ClockwiseSide;
        case 0:
            return settings.FlipY ? ViewPlacement::UpsideDown : ViewPlacement::Normal;
        default:
            return settings.FlipY ? ViewPlacement::Normal : ViewPlacement::UpsideDown;
    }
}

}  // namespace Quarro
