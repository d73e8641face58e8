#pragma once

#include "engine/base/Color.h"

#include <string>

namespace Engine {

struct ArtFile;

// Takes size, pivot and border out of an SVG's first element, and makes the rest ready to be drawn in any
// size. Null, or what is wrong with it.
const char* ReadSvg(ArtFile& file);

// As an SVG writes it: "#2a2148".
std::string SvgColor(const Color& color);

}  // namespace Engine
