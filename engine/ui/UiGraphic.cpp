#include "engine/ui/UiGraphic.h"

#include "engine/data/AssetField.h"
#include "engine/data/Describe.h"
#include "engine/graphics/Renderer.h"

namespace Engine {

std::array<Vertex, 4> PlainQuad(const Rect& area) {
    constexpr Vector2 Uv = Renderer::PlainUv;
    return {Vertex{area.Min(), Uv}, Vertex{{area.X, area.Max().Y}, Uv}, Vertex{area.Max(), Uv},
            Vertex{{area.Max().X, area.Y}, Uv}};
}

void UiGraphic::Describe(Description<UiGraphic>& fields) {
    fields.Add("Color", &UiGraphic::Color)
        .Add("Material", &UiGraphic::Material)
        .Add("CatchesPointer", &UiGraphic::CatchesPointer);
}

Look UiGraphic::MakeLook(const UiPass& pass) const {
    Look look;
    look.Material = Material.get();
    look.Mask = pass.Mask;
    return look;
}

}  // namespace Engine
