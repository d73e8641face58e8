#pragma once

#include <string>
#include <vector>

namespace Engine {

class World;

// The faults that players would find in the texts on the screen now, one line each: cut off, broken within a
// word, too long for their place, reaching beyond the screen or their button, under a picture, or over
// another text of the same window.
std::vector<std::string> FaultyTexts(World& world);

}  // namespace Engine
