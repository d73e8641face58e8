/*
 * Describes the fields that drawables share and turns them, with the masks of the current pass,
 * into options for drawing.
 */
#include "engine/graphics/Drawable.h"

#include "engine/data/AssetField.h"

namespace Engine {

void Drawable::Describe(Description<Drawable>& fields) {
    fields.Include<Sortable>()
        .Add("Color", &Drawable::Color)
        .Add("MaskInteraction", &Drawable::MaskInteraction)
        .Add("Material", &Drawable::Material);
}

DrawOptions Drawable::MakeDrawOptions(const DrawPass& pass) const {
    DrawOptions options;
    // A plain pointer: this drawable's `Material` must stay alive while the options are in use.
    options.Material = Material.get();
    options.Order = SortingOrder;
    options.Z = Object().Position().Z;
    // The clip mask applies only without a mask interaction; otherwise the pass's `Mask` replaces
    // it below.
    options.Mask = pass.ClipMask;
    if (MaskInteraction != Engine::MaskInteraction::None) {
        bool isInside = MaskInteraction == Engine::MaskInteraction::VisibleInsideMask;
        options.Mask = pass.Mask;
        options.MaskRole = isInside ? MaskRole::Inside : MaskRole::Outside;
    }
    return options;
}

}  // namespace Engine
