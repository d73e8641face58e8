/*
 * Applies a colour index to sprite renderers: a tint for all of them, and also a sprite for the
 * signs.
 */
#include "game/mechanics/switches/ColourView.h"

#include "engine/data/AssetField.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(ColourView);

void ColourView::Describe(Description<ColourView>& fields) {
    fields.Add("Colours", &ColourView::Colours)
        .Add("SignSprites", &ColourView::SignSprites)
        .Add("Tinted", &ColourView::TintedRenderers)
        .Add("Signs", &ColourView::Signs);
}

void ColourView::Show(int index) {
    // A negative index would become a huge number in the cast below, so it leaves everything as it
    // is.
    if (index < 0) return;
    const auto at = static_cast<std::size_t>(index);
    for (const auto* renderers : {&TintedRenderers, &Signs}) {
        for (const Ref<SpriteRenderer>& renderer : *renderers) {
            if (at < Colours.size()) renderer->Color = Colours[at];
        }
    }
    for (const Ref<SpriteRenderer>& sign : Signs) {
        // Each list has its own range check. With five colours but three sprites, index 4 changes
        // the tint and keeps the old sprite.
        if (at < SignSprites.size()) sign->Sprite = SignSprites[at];
    }
}

}  // namespace Quarro
