#pragma once

#include "engine/base/Vector2.h"
#include "engine/graphics/Shader.h"

#include <cstdint>

namespace Engine {

class Material;
class RenderQueue;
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

    // Returns how many calls it took.
    int Draw(const RenderQueue& queue, RenderTarget* target);

private:
    void Prepare();
    void Upload(const RenderQueue& queue);
    // Null if its shader is faulty.
    Shader* Use(const Material* material, bool isShape, bool hasManyTextures);

    Shader _plain;
    Shader _plainMany;
    Shader _shape;
    std::uint32_t _context = 0;
    std::uint32_t _layout = 0;
    std::uint32_t _buffers[2] = {};
};

}  // namespace Engine
