#include "game/content/views/ViewPlacement.h"

#include "engine/base/Vector2Int.h"

namespace Quarro {

ViewPlacement ToPlacement(const TransformationSettings& settings) {
    // Without a rotation, `FlipY` only mirrors the art: the object still counts as upright.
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
