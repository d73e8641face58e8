/*
 * Applies one colour index to two groups of renderers: both are tinted, and the second also gets a
 * sprite. The colour and sprite tables are checked separately, so an index past the end of one
 * leaves just that aspect unchanged.
 */
#include "game/mechanics/switches/LinkColorView.h"

#include "engine/data/AssetField.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(LinkColorView);

void LinkColorView::Describe(Description<LinkColorView>& fields) {
    fields.Add("Colors", &LinkColorView::Colors)
        .Add("SignSprites", &LinkColorView::SignSprites)
        .Add("TintedRenderers", &LinkColorView::TintedRenderers)
        .Add("Signs", &LinkColorView::Signs);
}

void LinkColorView::Show(int colorIndex) {
    // Must come before the cast, which would turn -1 into a huge unsigned index. The renderers
    // then keep their present look.
    if (colorIndex < 0) return;
    const auto i = static_cast<std::size_t>(colorIndex);
    for (const auto* renderers : {&TintedRenderers, &Signs}) {
        for (const Ref<SpriteRenderer>& renderer : *renderers) {
            if (i < Colors.size()) renderer->Color = Colors[i];
        }
    }
    for (const Ref<SpriteRenderer>& sign : Signs) {
        if (i < SignSprites.size()) sign->Sprite = SignSprites[i];
    }
}

}  // namespace Quarro
