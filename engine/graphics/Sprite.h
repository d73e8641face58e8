#pragma once

#include "engine/base/Rect.h"
#include "engine/base/Vector4.h"
#include "engine/data/Assets.h"
#include "engine/graphics/Atlas.h"
#include "engine/graphics/PictureShape.h"

#include <memory>
#include <string_view>
#include <vector>

namespace Engine {

struct ArtFile;

// A picture that can be placed in the world or on a canvas. All lengths are in units.
class Sprite : public std::enable_shared_from_this<Sprite> {
public:
    static constexpr float UsualPixelsPerUnit = 100;

    // One drawing of it, for sizes near the one it was made for.
    struct Image {
        std::shared_ptr<Engine::Texture> Texture;
        Rect Uv;
        PictureShape Shape;
        float PixelsPerUnit = 0;
        Atlas::Place Place;
        std::uint32_t LastDrawn = 0;
    };

    // A whole texture, as it is at every size.
    explicit Sprite(std::shared_ptr<Texture> texture, Vector2 pivot = {0.5f, 0.5f},
                    float pixelsPerUnit = UsualPixelsPerUnit, const Vector4& border = {});
    // From a file, drawn in each size that is needed. None: a checkered square for what is missing.
    explicit Sprite(std::shared_ptr<const ArtFile> file);
    ~Sprite();
    Sprite(const Sprite&) = delete;
    Sprite& operator=(const Sprite&) = delete;

    Vector2 Size() const { return _size; }
    // From 0 to 1, from the lower left corner.
    Vector2 Pivot() const { return _pivot; }
    // Left, bottom, right and top: what keeps its size when the rest is stretched or repeated.
    const Vector4& Border() const { return _border; }

    // Its picture for this many pixels a unit; null while there is none yet. `usual` is what things have that
    // are neither enlarged nor made smaller.
    const Image* For(float pixelsPerUnit, float usual);

private:
    friend class Art;
    // What appears smaller than this part of an image gets another one.
    static constexpr float MostReduced = 0.6f;

    bool HasStopped(float pixelsPerUnit, std::uint32_t frame);

    Vector2 _size{1, 1};
    Vector2 _pivot{0.5f, 0.5f};
    Vector4 _border;
    std::vector<Image> _images;
    std::shared_ptr<const ArtFile> _file;
    bool _isFromFile = false;
    bool _isBeingDrawn = false;
    int _timesTooLarge = 0;
    // The largest size that it was too small for, in the last frame with one and in the one before.
    struct {
        float Now = 0;
        float Before = 0;
        std::uint32_t Frame = 0;
        int SameFor = 0;
    } _largest;
    std::uint32_t _context = 0;
};

// Sprites by address: SVG files, or PNG files where there is no SVG. What is missing or damaged shows as a
// checkered square; the log tells of it.
template <>
struct AssetKind<Sprite> {
    static constexpr std::string_view Extension = ".svg";
    static std::shared_ptr<Sprite> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
