#pragma once

#include "engine/graphics/Material.h"

#include <cstdint>
#include <memory>
#include <vector>

struct vpx_image;

namespace Engine {

// A decoded video picture in the video's own format: the brightness of each pixel, and below that two colour
// channels at half the size, side by side. It is left to the graphics card to turn them into colours, as
// those would need nearly three times the memory.
struct VideoPicture {
    // Returns false if it has a different format.
    bool Take(const vpx_image& picture);
    // Creates a material that draws a texture of `Bytes` in colour.
    std::shared_ptr<Material> MakeMaterial() const;

    // Including the colour channels.
    int Width = 0;
    int Height = 0;
    std::vector<std::uint8_t> Bytes;

private:
    enum class Mix { Television, HighDefinition, FullRange } _mix = Mix::Television;
};

}  // namespace Engine
