#pragma once

#include "engine/base/Rect.h"
#include "engine/base/Vector4.h"
#include "engine/graphics/Atlas.h"

#include <memory>
#include <vector>

namespace Engine {

class Art;
struct ArtFile;

// A picture that can be placed in the world or on a canvas. All lengths are in units.
class Sprite {
public:
    static constexpr float PixelsPerUnit = 100;

    // One drawing of it, for sizes near the one it was made for.
    struct Image {
        std::shared_ptr<Engine::Texture> Texture;
        Rect Uv;
        float PixelsPerUnit = 0;
        Atlas::Place Place;
        std::uint32_t LastDrawn = 0;
    };

    // A whole texture, as it is at every size.
    explicit Sprite(std::shared_ptr<Texture> texture, Vector2 pivot = {0.5f, 0.5f},
                    float pixelsPerUnit = PixelsPerUnit, const Vector4& border = {});
    // From `Art`.
    Sprite(Art& art, std::shared_ptr<const ArtFile> file);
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

    Vector2 _size;
    Vector2 _pivot;
    Vector4 _border;
    std::vector<Image> _images;
    std::shared_ptr<const ArtFile> _file;
    Art* _art = nullptr;
    int _timesTooLarge = 0;
    bool _isBeingDrawn = false;
};

}  // namespace Engine
