/*
 * Supplies what graphics share: quads for plain rectangles, the described fields and the draw
 * options.
 */
#include "engine/ui/UiGraphic.h"

#include "engine/data/AssetField.h"
#include "engine/data/Describe.h"
#include "engine/graphics/Renderer.h"

namespace Engine {

// The corners run from the minimum along Y first: an area of 2 by 1 at the origin gives (0,0),
// (0,1), (2,1), (2,0).
std::array<Vertex, 4> PlainQuad(const Rect& area) {
    constexpr Vector2 Uv = Renderer::UntexturedUv;
    return {Vertex{area.Min(), Uv}, Vertex{{area.X, area.Max().Y}, Uv}, Vertex{area.Max(), Uv},
            Vertex{{area.Max().X, area.Y}, Uv}};
}

void UiGraphic::Describe(Description<UiGraphic>& fields) {
    fields.Add("Color", &UiGraphic::Color)
        .Add("Material", &UiGraphic::Material)
        .Add("CatchesPointer", &UiGraphic::CatchesPointer);
}

DrawOptions UiGraphic::MakeDrawOptions(const UiPass& pass) const {
    DrawOptions options;
    // The options don't own the material; the graphic's `shared_ptr` does.
    options.Material = Material.get();
    options.Mask = pass.Mask;
    return options;
}

}  // namespace Engine
