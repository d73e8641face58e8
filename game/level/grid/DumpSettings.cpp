#include "game/level/grid/DumpSettings.h"

#include "game/content/records/LevelMeta.h"

namespace Quarro {

namespace {

int Fitting(int size, int offset) {
    return size + offset < LevelMeta::MinSize || size + offset > LevelMeta::MaxSize ? 0 : offset;
}

}  // namespace

DumpSettings::DumpSettings(Vector2Int size, Vector2Int bottomLeft, Vector2Int topRight)
    : BottomLeftOffset(Fitting(size.X, bottomLeft.X), Fitting(size.Y, bottomLeft.Y)),
      TopRightOffset(Fitting(size.X, topRight.X), Fitting(size.Y, topRight.Y)) {}

}  // namespace Quarro
