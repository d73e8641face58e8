#pragma once

#include <string>
#include <vector>

namespace Engine {

class World;

// What players would find wrong with the texts that are on the screen now, a line for each: cut, broken
// within a word, too long for their place, off the screen or the button they stand on, under a picture, or
// over another text of the same window.
std::vector<std::string> FaultyTexts(World& world);

}  // namespace Engine
