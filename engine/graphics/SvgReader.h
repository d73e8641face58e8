#pragma once

#include "engine/base/Color.h"

#include <string>

namespace Engine {

struct ArtFile;

// Reads the attributes of an SVG's root element, such as size and pivot, and prepares the rest for drawing at
// any size. Returns null on success, otherwise what is wrong with the file.
const char* ReadSvg(ArtFile& file);

// Returns a colour as written in an SVG, without its opacity: "#2a2148".
std::string SvgColor(const Color& color);

}  // namespace Engine
