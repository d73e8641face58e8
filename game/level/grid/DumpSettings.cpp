#include "game/level/grid/DumpSettings.h"

#include "game/content/records/LevelMeta.h"

namespace Quarro {

namespace {

int OffsetIfAllowed(int size, int offset) {
    return size + offset < LevelMeta::MinSize || size + offset > LevelMeta::MaxSize ? 0 : offset;
}

}  // namespace

DumpSettings::DumpSettings(Vector2Int size, Vector2Int bottomLeft, Vector2Int topRight)
    : BottomLeftOffset(OffsetIfAllowed(size.X, bottomLeft.X), OffsetIfAllowed(size.Y, bottomLeft.Y)),
      TopRightOffset(OffsetIfAllowed(size.X, topRight.X), OffsetIfAllowed(size.Y, topRight.Y)) {}

}  // namespace Quarro
