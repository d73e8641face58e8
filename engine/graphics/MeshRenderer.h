#pragma once

#include "engine/graphics/Drawable.h"

#include <vector>

namespace Engine {

// Shows triangles, which may change in every frame.
class MeshRenderer : public ComponentOf<MeshRenderer, Drawable> {
public:
    static void Describe(Description<MeshRenderer>& fields);

    std::vector<Vertex> Vertices;
    // Three for each triangle.
    std::vector<std::uint16_t> Indices;
    std::shared_ptr<Engine::Texture> Texture;

    void Draw(const DrawPass& pass) override;
};

}  // namespace Engine
