/*
 * Adds its triangles to the render queue with the object's matrix, its colour and its texture.
 * Without indices it returns early and leaves the queue untouched.
 */
#include "engine/graphics/MeshRenderer.h"

#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(MeshRenderer);

void MeshRenderer::Describe(Description<MeshRenderer>& fields) {
    fields.Include<Drawable>().Add("Texture", &MeshRenderer::Texture);
}

void MeshRenderer::Draw(const DrawPass& pass) {
    if (Indices.empty()) return;
    DrawOptions options = MakeDrawOptions(pass);
    options.Texture = Texture.get();
    pass.Queue.AddMesh(options, Vertices, Indices, Object().LocalToWorld(), Color);
}

}  // namespace Engine
