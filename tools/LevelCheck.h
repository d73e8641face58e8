#pragma once

#include "game/content/drawings/LevelDrawing.h"

// What makes a level unplayable, though it can be read: gold, pieces or an exit that nobody can reach even
// with all earth dug away and all doors open, things inside rock, and a start that falls. Each fault begins
// with its place in the drawing.
std::vector<std::string> FaultsOf(const Quarro::Drawings::LevelDrawing& drawing);
