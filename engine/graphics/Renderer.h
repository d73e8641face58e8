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
    // Texture coordinates that make the plain shaders use the tint alone, so that untextured drawings can
    // share a draw call with any others.
    static constexpr Vector2 PlainUv{-9, -9};
    // Adding this to `Uv.X` selects the next one of the draw call's textures.
    static constexpr float UvBetweenTextures = 4;

    Renderer();
    ~Renderer();

    // Shows how often each pixel is painted, instead of the picture: its blue value is the count.
    static inline bool ShowsLayers = false;

    // Returns the number of draw calls.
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
    // Both return the number of draw calls.
    int DrawPicture(const RenderQueue& queue, const Vector2 (&axes)[3]);
    int CountLayers(const RenderQueue& queue, const Vector2 (&axes)[3]);
    // The pixels between four corners, clipped to the picture being drawn into.
    PixelBox PixelsBetween(std::span<const Vertex, 4> corners, const Vector2 (&axes)[3]) const;
    // Switches to drawing into a separate picture, transparent at first, with room for everything between
    // four corners.
    void BeginLayer(std::span<const Vertex, 4> corners, const Vector2 (&axes)[3]);
    // Returns the layer's texture, and switches back to the picture around it.
    std::uint32_t EndLayer();
    // Frees the layers if none were used for a while.
    void DropLayers();
    // Draws pictures without sharp edges at a lower resolution, and returns their texture.
    std::uint32_t DrawSmall(std::span<const RenderQueue::Batch> batches, const Vector2 (&axes)[3]);
    // Whether a low-resolution batch can be left to the next one: if that is drawn alike and fills the
    // picture, enlarging it shows both.
    static bool IsEnlargedWithNext(const RenderQueue& queue, std::size_t number);
    static bool FillsPicture(const RenderQueue& queue, const RenderQueue::Batch& batch);
    // Binds the innermost open layer, or the outermost picture if no layer is open.
    void BindFrame() const;
    // A faulty shader is replaced by the plain one. Null if that is faulty too.
    Shader* Use(const Material* material, bool isShape, bool hasManyTextures);

    Shader _plain;
    Shader _plainMany;
    Shader _shape;
    Shader _layer;
    Shader _enlarged;
    Shader _count;
    std::size_t _openLayers = 0;
    // The camera's view, in pixels of the picture being drawn into.
    PixelBox _viewport;
    std::unique_ptr<RenderTarget> _small;
    // The framebuffer of the outermost picture.
    std::uint32_t _frame = 0;
    std::uint32_t _context = 0;
    std::uint32_t _layout = 0;
    std::uint32_t _buffers[2] = {};
};

}  // namespace Engine
