#pragma once

#include "game/content/drawings/DrawingText.h"
#include "game/content/records/LevelData.h"

// Levels are drawn as text, a character a cell; assets/levels/README.md says how. A drawing gives the same
// record each time, down to the ids of its objects: saved games refer to them.
namespace Quarro::Drawings {

struct LevelDrawing {
    LevelData Level;
    // Where each of its objects stands in the text.
    std::vector<TextPlace> ObjectPlaces;
};

// Throws a `DataError` that names the line and the column: for what can't be read, and for levels without a
// start, an exit or gold.
LevelDrawing ReadLevel(std::string_view text);
// Its id alone, also of a drawing that is faulty elsewhere. Throws if it has none.
std::string ReadId(std::string_view text);

// What whoever draws a record has to know: what is usual isn't said.
std::uint8_t UsualVisual(const std::string& levelId, int cell);
std::string UsualId(const std::string& levelId, const BasicObjectData& object);

}  // namespace Quarro::Drawings
