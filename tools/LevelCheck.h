#pragma once

#include "game/content/drawings/LevelDrawing.h"

// Returns a level's faults: gold, pieces or an exit out of reach, objects that are inside rock or run into
// it, and a start in mid-air. Something is out of reach if Pelko can't get there even with all earth dug away
// and every door open that has a switch. Each fault begins with its position in the drawing.
std::vector<std::string> FaultsOf(const Quarro::Drawings::LevelDrawing& drawing);
