#pragma once

namespace Engine {

struct ArtFile;

// Takes size, pivot and border out of an SVG's first element, and makes the rest ready to be drawn in any
// size. Null, or what is wrong with it.
const char* ReadSvg(ArtFile& file);

}  // namespace Engine
