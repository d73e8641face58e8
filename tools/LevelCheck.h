#pragma once

#include "game/content/drawings/LevelDrawing.h"

// Returns a level's faults: gold, pieces or an exit that can't be reached, even with all earth dug away and
// every door with a switch open; objects that are inside rock or run into it; a start in mid-air. Each fault
// begins with its position in the drawing.
std::vector<std::string> FaultsOf(const Quarro::Drawings::LevelDrawing& drawing);
