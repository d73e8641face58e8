#pragma once

#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Texture.h"

#include <memory>

namespace Engine {

// A texture that can be drawn into, with a stencil buffer for masks.
class RenderTarget {
public:
    RenderTarget(int width, int height);
    ~RenderTarget();
    RenderTarget(const RenderTarget&) = delete;
    RenderTarget& operator=(const RenderTarget&) = delete;

    const std::shared_ptr<Texture>& GetTexture() const { return _texture; }
    int Width() const { return _texture->Width(); }
    int Height() const { return _texture->Height(); }
    // The OpenGL name of its framebuffer; 0 if there is none.
    std::uint32_t Handle() const;

    // Returns the pixels. Waits for the graphics card, so use it for screenshots and tests, not during play.
    Bitmap Read() const;

private:
    std::shared_ptr<Texture> _texture;
    std::uint32_t _framebuffer = 0;
    std::uint32_t _stencil = 0;
};

}  // namespace Engine
