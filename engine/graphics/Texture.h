#pragma once

#include "engine/data/Assets.h"

#include <cstdint>
#include <memory>

namespace Engine {

enum class TextureFilter { Smooth, Nearest };

// A picture on the graphics card: 8-bit red, green, blue and opacity, premultiplied, first row on top. Main
// thread only. Without a window, a texture has a size but no pixels.
class Texture {
public:
    // If `rgba` is null, the texture starts transparent.
    static std::shared_ptr<Texture> Create(int width, int height, const std::uint8_t* rgba = nullptr,
                                           TextureFilter filter = TextureFilter::Smooth);
    // Creates a texture with one byte per pixel, which takes a quarter of the memory. Shaders read that byte
    // in all four channels, so the texture looks white, with varying opacity.
    static std::shared_ptr<Texture> CreateSingleChannel(int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    // Replaces a rectangle of pixels; (0, 0) is the upper left corner. `pixels` has four bytes per pixel, or
    // one for a texture from `CreateSingleChannel`.
    void Update(int x, int y, int width, int height, const std::uint8_t* pixels);
    // Replaces a rectangle with a part of another texture.
    void Copy(int x, int y, const Texture& from, int fromX, int fromY, int width, int height);

    int Width() const { return _width; }
    int Height() const { return _height; }
    // The texture's OpenGL name; 0 if it was created without a window, or if its window is gone.
    std::uint32_t Handle() const;

private:
    Texture(int width, int height, bool isSingleChannel)
        : _width(width), _height(height), _isSingleChannel(isSingleChannel) {}
    static std::shared_ptr<Texture> CreateInFormat(int width, int height, bool isSingleChannel,
                                                   const std::uint8_t* pixels, TextureFilter filter);

    int _width;
    int _height;
    bool _isSingleChannel;
    std::uint32_t _handle = 0;
    std::uint32_t _context = 0;
};

// Loads art into a texture of its own, at the size given in the file: for materials and meshes. Sprites don't
// use this, as they share textures.
template <>
struct AssetLoader<Texture> {
    static constexpr std::string_view Extension = ".svg";
    static std::shared_ptr<Texture> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
