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
    // Creates a texture with one byte per pixel, used for all four channels: white of varying opacity. Takes
    // a quarter of the memory.
    static std::shared_ptr<Texture> CreateWhite(int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    // Replaces a rectangle of pixels; (0, 0) is the upper left corner.
    void Update(int x, int y, int width, int height, const std::uint8_t* pixels);
    // Replaces a rectangle with a part of another texture.
    void Copy(int x, int y, const Texture& from, int fromX, int fromY, int width, int height);

    int Width() const { return _width; }
    int Height() const { return _height; }
    // The texture's OpenGL name; 0 if it was created without a window, or if that window is gone.
    std::uint32_t Handle() const;

private:
    Texture(int width, int height, bool isWhite) : _width(width), _height(height), _isWhite(isWhite) {}
    static std::shared_ptr<Texture> Make(int width, int height, bool isWhite, const std::uint8_t* pixels,
                                         TextureFilter filter);

    int _width;
    int _height;
    bool _isWhite;
    std::uint32_t _handle = 0;
    std::uint32_t _context = 0;
};

// Loads art into a texture of its own, at the size given in the file: for materials and meshes. Sprites don't
// use this, as they share textures.
template <>
struct AssetKind<Texture> {
    static constexpr std::string_view Extension = ".svg";
    static std::shared_ptr<Texture> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
