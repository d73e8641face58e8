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
    Look look = MakeLook(pass);
    look.Texture = Texture.get();
    pass.Queue.AddMesh(look, Vertices, Indices, Object().ToWorld(), Color);
}

}  // namespace Engine
