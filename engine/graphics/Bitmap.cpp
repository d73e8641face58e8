/*
 * Makes the chequered placeholder picture and writes bitmaps to PNG files through SDL, converting
 * the colours in a copy so that the bitmap itself stays premultiplied.
 */
#include "engine/graphics/Bitmap.h"

#include "engine/base/Log.h"

#include <SDL_image.h>

namespace Engine {

Bitmap Bitmap::Checkerboard() {
    Bitmap bitmap(64, 64);
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            // Squares are 16 pixels wide: at (20, 5) the indices 1 and 0 add up to 1, so the pixel
            // is dark grey.
            bool isBright = (x / 16 + y / 16) % 2 == 0;
            std::uint8_t* pixel = bitmap.At(x, y);
            pixel[0] = pixel[2] = isBright ? 255 : 40;
            pixel[1] = isBright ? 0 : 40;
            pixel[3] = 255;
        }
    }
    return bitmap;
}

bool Bitmap::SavePng(const std::string& path) const {
    // PNGs have straight alpha: their colours aren't premultiplied.
    Bitmap straight = *this;
    for (std::size_t i = 0; i < straight.Pixels.size(); i += 4) {
        std::uint8_t* pixel = &straight.Pixels[i];
        int alpha = pixel[3];
        for (int c = 0; alpha > 0 && alpha < 255 && c < 3; ++c) {
            // Adding half of alpha rounds to the nearest value: 64 at alpha 128 gives (16320 + 64)
            // / 128 = 128. The cap below keeps a colour above its alpha from wrapping around in 8
            // bits.
            int value = (pixel[c] * 255 + alpha / 2) / alpha;
            pixel[c] = static_cast<std::uint8_t>(value > 255 ? 255 : value);
        }
    }
    // The surface borrows the pixels of `straight`, which must outlive it.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(straight.Pixels.data(), Width, Height, 32,
                                                              Width * 4, SDL_PIXELFORMAT_RGBA32);
    bool isSaved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
    if (!isSaved) Log::Error("Picture " + path + " can't be written: " + SDL_GetError());
    SDL_FreeSurface(surface);
    return isSaved;
}

}  // namespace Engine
