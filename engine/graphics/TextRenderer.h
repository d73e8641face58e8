#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/graphics/TextLayout.h"

#include <string>

namespace Engine {

// Shows a text in the world, in a box around its object's position.
class TextRenderer : public ComponentOf<TextRenderer, Drawable> {
public:
    TextRenderer();
    static void Describe(Description<TextRenderer>& fields);

    std::string Text;
    // Sizes are in units. The style's own `Color` and `Wrap` are ignored: the component's `Color` and `Size`
    // replace them.
    TextStyle Style;
    // The size of the box. Without a width, the text isn't wrapped.
    Vector2 Size;

    // The laid-out text, for its size and its single characters.
    TextLayout& Layout();

    void Draw(const DrawPass& pass) override;

private:
    TextLayout _layout;
};

}  // namespace Engine
