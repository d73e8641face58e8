#include "game/content/views/ViewPlacement.h"

#include "engine/base/Vector2Int.h"

namespace Quarro {

ViewPlacement ToPlacement(const TransformationSettings& settings) {
    // `FlipY` turns an object upside down only if it is also rotated. At exactly 0 degrees it just mirrors
    // the art, as for all objects that can't be rotated.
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
