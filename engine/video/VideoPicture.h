#pragma once

#include "engine/graphics/Material.h"

#include <cstdint>
#include <memory>
#include <vector>

struct vpx_image;

namespace Engine {

// An unpacked picture of a film, as films keep it: the brightness of each pixel, and below that the two tones
// of its colours at half the size, side by side. The graphics card makes colours of them; they would need
// nearly three times the memory.
struct VideoPicture {
    // False if it comes in another form.
    bool Take(const vpx_image& picture);
    // Draws a texture of its bytes in their colours.
    std::shared_ptr<Material> MakeMaterial() const;

    // With the tones.
    int Width = 0;
    int Height = 0;
    std::vector<std::uint8_t> Bytes;

private:
    enum class Mix { Television, HighDefinition, FullRange } _mix = Mix::Television;
};

}  // namespace Engine
