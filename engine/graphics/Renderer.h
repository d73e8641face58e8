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

// Draws the batches of a `RenderQueue` on the graphics card.
class Renderer {
public:
    // Texture coordinates that make the plain shaders use the tint alone, so that untextured drawings can
    // share a draw call with any others.
    static constexpr Vector2 UntexturedUv{-9, -9};
    // Adding this to `Uv.X` selects the next one of the draw call's textures.
    static constexpr float UvOffsetPerTexture = 4;

    Renderer();
    ~Renderer();

    // For finding slow scenes: shows how often each pixel is drawn. The blue value is the count.
    static inline bool ShowsOverdraw = false;

    // Returns the number of draw calls.
    int Draw(const RenderQueue& queue, RenderTarget* target);

private:
    struct PixelBox {
        int Left = 0;
        int Bottom = 0;
        int Width = 0;
        int Height = 0;
    };

    void EnsureBuffers();
    void Upload(const RenderQueue& queue);
    // Both return the number of draw calls. `axesAndOrigin` is the view: the world's two axes and its origin,
    // in coordinates from -1 to 1.
    int DrawBatches(const RenderQueue& queue, const Vector2 (&axesAndOrigin)[3]);
    int DrawOverdraw(const RenderQueue& queue, const Vector2 (&axesAndOrigin)[3]);
    // Returns the smallest box of pixels around four corners, clipped to the camera's view.
    PixelBox PixelBoxAround(std::span<const Vertex, 4> corners, const Vector2 (&axesAndOrigin)[3]) const;
    // Switches to drawing into a layer: a separate target, transparent at first, for the area around four
    // corners.
    void BeginLayer(std::span<const Vertex, 4> corners, const Vector2 (&axesAndOrigin)[3]);
    // Switches back to the target that the layer will be drawn on, and returns the layer's texture.
    std::uint32_t EndLayer();
    // Frees the layers if none have been used for a while.
    void DropUnusedLayers();
    // Draws batches at the lower resolution that their materials allow, and returns the resulting texture.
    std::uint32_t DrawAtLowResolution(std::span<const RenderQueue::Batch> batches,
                                      const Vector2 (&axesAndOrigin)[3]);
    // Whether a low-resolution batch can be drawn into the same texture as the next batch, so that both are
    // enlarged together. Both need the same resolution and normal blending, and neither may be masked. The
    // next one must fill the view, as the enlarged picture is drawn with its triangles.
    static bool IsEnlargedWithNext(const RenderQueue& queue, std::size_t index);
    static bool FillsView(const RenderQueue& queue, const RenderQueue::Batch& batch);
    // Binds the framebuffer of the innermost open layer, or the main one if no layer is open.
    void BindFramebuffer() const;
    // Activates and returns the shader for a material: a built-in one if the material's own is missing or
    // faulty. Null if the built-in one fails too.
    Shader* UseShaderFor(const Material* material, bool isShape, bool hasManyTextures);

    Shader _plainShader;
    Shader _manyTexturesShader;
    Shader _maskShapeShader;
    Shader _layerShader;
    Shader _enlargingShader;
    Shader _overdrawShader;
    std::size_t _openLayerCount = 0;
    // The camera's view, in pixels of the current framebuffer.
    PixelBox _viewport;
    std::unique_ptr<RenderTarget> _lowResolutionTarget;
    // The main framebuffer: that of the render target, or 0 for the window.
    std::uint32_t _framebuffer = 0;
    std::uint32_t _context = 0;
    std::uint32_t _vertexArray = 0;
    std::uint32_t _buffers[2] = {};
};

}  // namespace Engine
