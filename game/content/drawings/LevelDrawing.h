#pragma once

#include "game/content/drawings/DrawingText.h"
#include "game/content/records/LevelData.h"

// Levels are drawn as text, one character per cell; see assets/levels/README.md. Reading the same drawing
// always gives the same record, down to the ids of its objects, as saved games refer to those.
namespace Quarro::Drawings {

struct LevelDrawing {
    LevelData Level;
    // Where each object of `Level` is in the text.
    std::vector<TextPosition> ObjectTextPositions;
};

// Throws a `DataError` with the line and column if the text is invalid, or if the level has no start, exit or
// gold. The start and the exit each need two open cells above them.
LevelDrawing ReadLevel(std::string_view text);
// Reads only the id, even if the rest of the drawing is faulty. Throws if there is no id.
std::string ReadLevelId(std::string_view text);

// The `TileData::Visual` of a cell if the drawing doesn't set it. Public for tools/LevelWriter.cpp, which
// leaves default values out of drawings.
std::uint8_t DefaultTileVisual(const std::string& levelId, int cell);
// The id of an object if the drawing doesn't set it. `ownerId` is the level's id or, on a map, the stage's.
std::string DefaultObjectId(const std::string& ownerId, const BasicObjectData& object);

}  // namespace Quarro::Drawings
