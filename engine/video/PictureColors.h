#pragma once

#include <cstdint>

struct vpx_image;

namespace Engine {

// Turns an unpacked picture, whose colours are brightness and two tones at half the size, into red, green,
// blue and opacity. False if it comes in another form.
bool ToRgba(const vpx_image& picture, std::uint8_t* rgba);

}  // namespace Engine
