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
    static constexpr float DefaultPixelsPerUnit = 100;

    // The sprite rendered at one size, for use at similar sizes.
    struct Image {
        std::shared_ptr<Engine::Texture> Texture;
        Rect Uv;
        PictureShape Shape;
        float PixelsPerUnit = 0;
        Atlas::Place Place;
        std::uint32_t LastUsedFrame = 0;
    };

    // Shows a whole texture, the same at every size.
    explicit Sprite(std::shared_ptr<Texture> texture, Vector2 pivot = {0.5f, 0.5f},
                    float pixelsPerUnit = DefaultPixelsPerUnit, const Vector4& border = {});
    // Shows a file. An SVG is rendered again when the sprite appears at a different size. Null shows the
    // chequered square for missing art.
    explicit Sprite(std::shared_ptr<const ArtFile> file);
    ~Sprite();
    Sprite(const Sprite&) = delete;
    Sprite& operator=(const Sprite&) = delete;

    Vector2 Size() const { return _size; }
    // The point that a `SpriteRenderer` puts at its object's position, from (0, 0) lower left to (1, 1) upper
    // right.
    Vector2 Pivot() const { return _pivot; }
    // Left, bottom, right and top: edges that keep their width when the rest is stretched or repeated.
    const Vector4& Border() const { return _border; }

    // Returns the best image available for this many pixels per unit, or null if none has been rendered yet.
    // May start rendering a better one. The first image is rendered for at least `minPixelsPerUnit`, even if
    // the sprite first appears smaller. The returned pointer is only valid until the next call or frame.
    const Image* FindOrRequestImage(float pixelsPerUnit, float minPixelsPerUnit);

private:
    friend class ArtRenderer;
    // A sprite that often appears smaller than this fraction of its image gets a new, smaller image.
    static constexpr float MinImageScale = 0.6f;

    // Notes the size at which the sprite appears in this frame.
    void UpdateGrowth(float pixelsPerUnit, std::uint32_t frame);
    // Whether the sprite has appeared at about this size for a few frames, according to `UpdateGrowth`.
    bool HasStoppedGrowing(float pixelsPerUnit) const;

    Vector2 _size{1, 1};
    Vector2 _pivot{0.5f, 0.5f};
    Vector4 _border;
    std::vector<Image> _images;
    std::shared_ptr<const ArtFile> _file;
    bool _isFromFile = false;
    bool _isBeingRendered = false;
    int _drawsWithOversizedImage = 0;
    // `UpdateGrowth` compares the last two frames in which it was called. Each scale is the largest in its
    // frame, in pixels per unit.
    struct {
        float LatestScale = 0;
        float PreviousScale = 0;
        std::uint32_t LatestFrame = 0;
        // For how many frames in a row the scale has stayed about the same.
        int SteadyFrames = 0;
    } _growth;
    std::uint32_t _context = 0;
};

// Sprites by address: PNG files, or SVG files if there is no PNG. Missing or damaged ones are logged and show
// as a chequered square.
template <>
struct AssetLoader<Sprite> {
    static constexpr std::string_view Extension = ".svg";
    static std::shared_ptr<Sprite> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
