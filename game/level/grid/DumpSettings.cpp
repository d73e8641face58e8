#include "game/level/grid/DumpSettings.h"

#include "game/content/records/LevelMeta.h"

namespace Quarro {

namespace {

int OffsetWithinLimits(int size, int offset) {
    return size + offset < LevelMeta::MinSize || size + offset > LevelMeta::MaxSize ? 0 : offset;
}

}  // namespace

DumpSettings::DumpSettings(Vector2Int size, Vector2Int bottomLeft, Vector2Int topRight)
    : BottomLeftOffset(OffsetWithinLimits(size.X, bottomLeft.X), OffsetWithinLimits(size.Y, bottomLeft.Y)),
      TopRightOffset(OffsetWithinLimits(size.X, topRight.X), OffsetWithinLimits(size.Y, topRight.Y)) {}

}  // namespace Quarro
