#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

// Pixels in memory: 8 bits each of red, green, blue and opacity, premultiplied, top row first.
struct Bitmap {
    int Width = 0;
    int Height = 0;
    std::vector<std::uint8_t> Pixels;

    Bitmap() = default;
    Bitmap(int width, int height)
        : Width(width), Height(height), Pixels(static_cast<std::size_t>(width) * height * 4) {}

    std::uint8_t* At(int x, int y) { return Pixels.data() + (static_cast<std::size_t>(y) * Width + x) * 4; }
    const std::uint8_t* At(int x, int y) const { return const_cast<Bitmap*>(this)->At(x, y); }

    // The chequered square that is shown in place of missing art.
    static Bitmap Checkerboard();

    // Returns false and logs an error if the file can't be written.
    bool SavePng(const std::string& path) const;
};

}  // namespace Engine
