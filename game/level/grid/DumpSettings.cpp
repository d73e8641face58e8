/*
 * Checks each axis of each corner on its own, so a refused X offset becomes 0 while the Y offset
 * of the same corner still applies.
 */
#include "game/level/grid/DumpSettings.h"

#include "game/content/records/LevelMeta.h"

namespace Quarro {

namespace {

// Both limits are inclusive: a size that lands exactly on one keeps its offset.
int OffsetIfAllowed(int size, int offset) {
    return size + offset < LevelMeta::MinSize || size + offset > LevelMeta::MaxSize ? 0 : offset;
}

}  // namespace

DumpSettings::DumpSettings(Vector2Int currentSize, Vector2Int bottomLeftOffset, Vector2Int topRightOffset)
    : BottomLeftOffset(OffsetIfAllowed(currentSize.X, bottomLeftOffset.X),
                       OffsetIfAllowed(currentSize.Y, bottomLeftOffset.Y)),
      TopRightOffset(OffsetIfAllowed(currentSize.X, topRightOffset.X),
                     OffsetIfAllowed(currentSize.Y, topRightOffset.Y)) {}

}  // namespace Quarro
