#include "game/content/views/ViewPlacement.h"

#include "engine/base/Vector2Int.h"

namespace Quarro {

ViewPlacement ToPlacement(const TransformationSettings& settings) {
    // An object that is only mirrored still counts as upright, as its art is mirrored anyway.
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
