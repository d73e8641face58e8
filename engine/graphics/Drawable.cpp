#include "engine/graphics/Drawable.h"

#include "engine/data/AssetField.h"

namespace Engine {

void Drawable::Describe(Description<Drawable>& fields) {
    fields.Include<Sortable>()
        .Add("Color", &Drawable::Color)
        .Add("MaskInteraction", &Drawable::MaskInteraction)
        .Add("Material", &Drawable::Material);
}

Look Drawable::MakeLook(const DrawPass& pass) const {
    Look look;
    look.Material = Material.get();
    look.Order = SortingOrder;
    look.Z = Object().Position().Z;
    look.Mask = pass.ClipMask;
    if (MaskInteraction != Engine::MaskInteraction::None) {
        bool isInside = MaskInteraction == Engine::MaskInteraction::VisibleInsideMask;
        look.Mask = pass.Mask;
        look.Side = isInside ? MaskSide::Inside : MaskSide::Outside;
    }
    return look;
}

}  // namespace Engine
