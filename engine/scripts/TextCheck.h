#pragma once

#include <string>
#include <vector>

namespace Engine {

class World;

// Describes what is wrong with the texts on the screen now, one line per fault: cut off, broken within a
// word, larger than their box, reaching beyond the screen or their button, covered by an image, or
// overlapping another text of the same window.
std::vector<std::string> FindTextFaults(World& world);

}  // namespace Engine
