#pragma once

#include "engine/graphics/Material.h"

#include <cstdint>
#include <memory>
#include <vector>

struct vpx_image;

namespace Engine {

// A decoded video picture in the video's own format: the brightness of each pixel, and below that two colour
// channels at half the size, side by side. The graphics card turns them into colours only while drawing, as
// an RGBA picture would need nearly three times the memory.
struct VideoPicture {
    // Copies a picture from the decoder. Returns false if its format isn't supported.
    bool TryCopyFrom(const vpx_image& image);
    // Creates a material that draws a texture of `Bytes` in colour.
    std::shared_ptr<Material> MakeMaterial() const;

    // The size of the texture that `Bytes` fills, with one byte per pixel. The colour channels are included.
    int Width = 0;
    int Height = 0;
    std::vector<std::uint8_t> Bytes;

private:
    enum class ColorSpace { StandardDefinition, HighDefinition, FullRange };
    ColorSpace _colorSpace = ColorSpace::StandardDefinition;
};

}  // namespace Engine
