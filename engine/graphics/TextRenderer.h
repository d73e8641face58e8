#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/graphics/TextLayout.h"

#include <string>

namespace Engine {

// Shows a text in the world, in a box around its object's place.
class TextRenderer : public ComponentOf<TextRenderer, Drawable> {
public:
    TextRenderer();
    static void Describe(Description<TextRenderer>& fields);

    std::string Text;
    // Its sizes are in units. The component's own colour takes the place of the style's.
    TextStyle Style;
    // Of the box. Without a width the text stays on the lines that it has.
    Vector2 Size;

    // The text in its box, for its size and its single characters.
    TextLayout& Layout();

    void Draw(const DrawPass& pass) override;

private:
    TextLayout _layout;
};

}  // namespace Engine
