#pragma once

#include "engine/base/Vector2.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/Shader.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace Engine {

class Material;
class RenderTarget;

// Hands a sorted picture to the graphics card.
class Renderer {
public:
    // Tells the plain shaders to use the tint alone, so that such drawings can join any others.
    static constexpr Vector2 PlainUv{-9, -9};
    // Texture coordinates also tell which of a call's textures is meant, by this distance.
    static constexpr float UvBetweenTextures = 4;

    Renderer();
    ~Renderer();

    // Shows in place of the picture how often each of its pixels is painted: blue counts them.
    static inline bool ShowsLayers = false;

    // Returns how many calls it took.
    int Draw(const RenderQueue& queue, RenderTarget* target);

private:
    struct PixelBox {
        int Left = 0;
        int Bottom = 0;
        int Width = 0;
        int Height = 0;
    };

    void Prepare();
    void Upload(const RenderQueue& queue);
    // These two return how many calls it took.
    int DrawPicture(const RenderQueue& queue, const Vector2 (&axes)[3]);
    int CountLayers(const RenderQueue& queue, const Vector2 (&axes)[3]);
    // What lies between four corners, as far as the picture that is drawn into shows it.
    PixelBox PixelsBetween(std::span<const Vertex, 4> corners, const Vector2 (&axes)[3]) const;
    // Goes on in a picture of its own, transparent at first, that has room for what lies between four
    // corners.
    void BeginLayer(std::span<const Vertex, 4> corners, const Vector2 (&axes)[3]);
    // Returns its texture, and goes on in the one before.
    std::uint32_t EndLayer();
    // Gives back the room for layers when there were none for a while.
    void DropLayers();
    // Draws what has no edges with fewer pixels, and returns its texture.
    std::uint32_t DrawSmall(std::span<const RenderQueue::Batch> batches, const Vector2 (&axes)[3]);
    // What lies right behind something else without edges that fills the picture is enlarged with it.
    static bool IsEnlargedWithNext(const RenderQueue& queue, std::size_t number);
    static bool FillsPicture(const RenderQueue& queue, const RenderQueue::Batch& batch);
    // The innermost layer, or the outermost picture.
    void BindFrame() const;
    // Null if its shader is faulty.
    Shader* Use(const Material* material, bool isShape, bool hasManyTextures);

    Shader _plain;
    Shader _plainMany;
    Shader _shape;
    Shader _layer;
    Shader _enlarged;
    Shader _count;
    std::size_t _openLayers = 0;
    // What the camera sees, in the picture that is drawn into.
    PixelBox _viewport;
    std::unique_ptr<RenderTarget> _small;
    // The outermost.
    std::uint32_t _frame = 0;
    std::uint32_t _context = 0;
    std::uint32_t _layout = 0;
    std::uint32_t _buffers[2] = {};
};

}  // namespace Engine
