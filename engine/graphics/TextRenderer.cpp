/*
 * Passes the component's public fields to its `TextLayout` each time the layout is requested, and
 * draws through it.
 */
#include "engine/graphics/TextRenderer.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(TextRenderer);

void TextRenderer::Describe(Description<TextRenderer>& fields) {
    fields.Include<Drawable>()
        .Add("Text", &TextRenderer::Text)
        .Add("Style", &TextRenderer::Style)
        .Add("Size", &TextRenderer::Size);
}

TextRenderer::TextRenderer() {
    Style.Size = 0.4f;
    Style.Align = TextAlign::Center;
    Style.Anchor = TextAnchor::Middle;
}

// Copying the fields on each call lets callers change them freely, but a change reaches the layout
// only here. `Color` and `Wrap` in `Style` are overwritten.
TextLayout& TextRenderer::Layout() {
    // `Draw` applies the opacity, so that a fading text needn't be built again in each frame.
    Style.Color = Color.WithAlpha(1);
    Style.Wrap = Size.X > 0;
    _layout.SetText(Text);
    _layout.SetStyle(Style);
    _layout.SetBox(Rect::Around({}, Size));
    return _layout;
}

void TextRenderer::Draw(const DrawPass& pass) {
    if (Text.empty() || Color.A <= 0) return;
    // The tint is white so that it adds only the opacity.
    Layout().Draw(pass.Queue, MakeDrawOptions(pass), Object().LocalToWorld(), {1, 1, 1, Color.A});
}

}  // namespace Engine
