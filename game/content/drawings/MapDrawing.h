#pragma once

#include "game/content/records/MapData.h"

// World maps are written as text, one word per cell; see assets/maps/README.md.
namespace Quarro::Drawings {

// Throws a `DataError` with the line and column if the text is invalid.
MapData ReadMap(std::string_view text);

}  // namespace Quarro::Drawings
