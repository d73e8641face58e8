/*
 * Converts a decoded I420 picture to RGBA on the processor, sixteen pixels at a time. `ToRgba`
 * picks the factors for the picture's colours and walks its rows, `Mix16` loads a strip and
 * spreads its half-width tones, and `Mix8` does the sums for eight pixels in 16-bit whole numbers.
 * The rows of the result follow each other without gaps, so `rgba` must have room for width *
 * height * 4 bytes.
 */
#include "engine/video/PictureColors.h"

#include <algorithm>
#include <cstddef>
#include <cstring>

#include <vpx/vpx_image.h>

namespace Engine {

namespace {

// Sixteen pixels at a time, in two halves. The compiler makes one instruction of each line.
using Bytes = std::uint8_t __attribute__((vector_size(8)));
using Numbers = std::int16_t __attribute__((vector_size(16)));
using Pixels = std::uint16_t __attribute__((vector_size(16)));
constexpr int Stride = 16;

// In 32nds; products of bytes then fit into 16 bits.
struct Mix {
    std::int16_t Darkest;
    // In 128ths, unlike the colour factors: `Mix8` shifts the product right by 2 to get 32nds. So
    // 149 stands for about 1.164.
    std::int16_t Brightness;
    std::int16_t RedV, GreenU, GreenV, BlueU;
};
constexpr Mix Television{16, 149, 51, 13, 26, 65};
constexpr Mix HighDefinition{16, 149, 57, 7, 17, 68};
constexpr Mix FullRange{0, 128, 45, 11, 23, 57};

Numbers Load(const std::uint8_t* from) {
    Bytes bytes;
    std::memcpy(&bytes, from, sizeof bytes);
    return __builtin_convertvector(bytes, Numbers);
}

// From 32nds to a byte.
Pixels Byte(Numbers value) {
    // Adding 16, half of 32, rounds to the nearest. Strong colours can land below 0 or above 255,
    // and would spill into the neighbouring byte if they weren't limited here.
    value = (value + 16) >> 5;
    value = value < 0 ? Numbers{} : value;
    value = value > 255 ? Numbers{} + 255 : value;
    return reinterpret_cast<Pixels>(value);
}

void Mix8(const Mix& mix, Numbers y, Numbers u, Numbers v, std::uint8_t* rgba) {
    // Without a sign: 255 times 149 needs all 16 bits.
    Pixels bright = reinterpret_cast<Pixels>(y) * static_cast<std::uint16_t>(mix.Brightness);
    // After the shift the largest product, 37995, is 9498 and fits a signed number again. A `y` of
    // 16 gives 2384 >> 2 = 596, minus 596, which is 0: black.
    Numbers base =
        reinterpret_cast<Numbers>(bright >> 2) - static_cast<std::int16_t>(mix.Darkest * mix.Brightness / 4);
    Pixels red = Byte(base + v * mix.RedV);
    Pixels green = Byte(base - u * mix.GreenU - v * mix.GreenV);
    Pixels blue = Byte(base + u * mix.BlueU);
    // The low byte comes first in memory, so these hold red and green, then blue and an opacity of
    // 255. The shuffles alternate them to give four bytes per pixel.
    Pixels first = red | green << 8;
    Pixels second = blue | 0xff00;
    Pixels low = __builtin_shufflevector(first, second, 0, 8, 1, 9, 2, 10, 3, 11);
    Pixels high = __builtin_shufflevector(first, second, 4, 12, 5, 13, 6, 14, 7, 15);
    std::memcpy(rgba, &low, sizeof low);
    std::memcpy(rgba + sizeof low, &high, sizeof high);
}

void Mix16(const Mix& mix, const std::uint8_t* y, const std::uint8_t* u, const std::uint8_t* v,
           std::uint8_t* rgba) {
    Numbers tonesU = Load(u) - 128, tonesV = Load(v) - 128;
    // Two pixels have one tone.
    auto left = [](Numbers tones) { return __builtin_shufflevector(tones, tones, 0, 0, 1, 1, 2, 2, 3, 3); };
    auto right = [](Numbers tones) { return __builtin_shufflevector(tones, tones, 4, 4, 5, 5, 6, 6, 7, 7); };
    Mix8(mix, Load(y), left(tonesU), left(tonesV), rgba);
    Mix8(mix, Load(y + 8), right(tonesU), right(tonesV), rgba + 32);
}

}  // namespace

bool ToRgba(const vpx_image& picture, std::uint8_t* rgba) {
    if (picture.fmt != VPX_IMG_FMT_I420) return false;
    // Full range takes precedence over the colour space. Whatever else isn't BT.709 is treated as
    // `Television`.
    const Mix& mix = picture.range == VPX_CR_FULL_RANGE ? FullRange
                     : picture.cs == VPX_CS_BT_709      ? HighDefinition
                                                        : Television;
    int width = static_cast<int>(picture.d_w), height = static_cast<int>(picture.d_h);
    for (int row = 0; row < height; ++row) {
        const std::uint8_t* y =
            picture.planes[VPX_PLANE_Y] + static_cast<std::ptrdiff_t>(row) * picture.stride[0];
        const std::uint8_t* u =
            picture.planes[VPX_PLANE_U] + static_cast<std::ptrdiff_t>(row / 2) * picture.stride[1];
        const std::uint8_t* v =
            picture.planes[VPX_PLANE_V] + static_cast<std::ptrdiff_t>(row / 2) * picture.stride[2];
        int x = 0;
        for (; x + Stride <= width; x += Stride) Mix16(mix, y + x, u + x / 2, v + x / 2, rgba + x * 4);
        if (x < width) {
            // The rest of the row, if it has one. The decoder keeps a border, so that reading on is sound.
            std::uint8_t rest[Stride * 4];
            // A width of 20 leaves 4 pixels: 16 are mixed into `rest`, but only 4 are copied.
            // Writing straight to `rgba` would run past the end of the row.
            Mix16(mix, y + x, u + x / 2, v + x / 2, rest);
            std::memcpy(rgba + x * 4, rest, static_cast<std::size_t>(width - x) * 4);
        }
        rgba += static_cast<std::ptrdiff_t>(width) * 4;
    }
    return true;
}

}  // namespace Engine
