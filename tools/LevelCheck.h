#pragma once

#include "game/content/drawings/LevelDrawing.h"

// Returns what makes a level unplayable although it can be read: gold, pieces or an exit that nobody can
// reach even with all earth dug away and every door open that has a switch, objects that are inside rock or
// run into it, and a start in mid-air. Each fault begins with its position in the drawing.
std::vector<std::string> FaultsOf(const Quarro::Drawings::LevelDrawing& drawing);
