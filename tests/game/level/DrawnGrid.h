#pragma once

#include "game/level/grid/LevelGrid.h"

#include <string>
#include <vector>

namespace Quarro {

// The ground of a small level, row by row from the top.
using Rows = std::vector<std::string>;

inline Vector2Int SizeOf(const Rows& rows) {
    return {static_cast<int>(rows[0].size()), static_cast<int>(rows.size())};
}

// Fills a grid from ground drawn as in level files: '#' is rock, '=' earth, '%' brittle stone, 'X' a cell
// filled by an object, and anything else air. As in levels, border cells of rock surround it.
inline void FillGrid(const Rows& rows, LevelGrid& grid) {
    const Vector2Int size = SizeOf(rows);
    for (int y = -1; y <= size.Y; ++y) {
        for (int x = -1; x <= size.X; ++x) {
            const bool isInside = x >= 0 && y >= 0 && x < size.X && y < size.Y;
            const char symbol =
                isInside ? rows[static_cast<std::size_t>(size.Y - 1 - y)][static_cast<std::size_t>(x)] : '#';
            const TileTypeEnum type = symbol == '#'   ? TileTypeEnum::DefaultIndestructible
                                      : symbol == '=' ? TileTypeEnum::DefaultDiggable
                                      : symbol == '%' ? TileTypeEnum::DefaultDestructible
                                      : symbol == 'X' ? TileTypeEnum::UnmaskedIndestructible
                                                      : TileTypeEnum::Empty;
            const bool isOpen = type == TileTypeEnum::Empty;
            grid.Set({x, y}, {isOpen ? TileStageEnum::Digged : TileStageEnum::Normal, type, {x, y}});
        }
    }
}

}  // namespace Quarro
